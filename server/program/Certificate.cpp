#include "server/program/Certificate.h"

#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/rand.h>
#include <openssl/x509v3.h>

#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string_view>

#include "engine/base/Files.h"
#include "server/keys/FolderLock.h"

namespace Server {
namespace {
constexpr std::time_t BEGINNING = 0;  // 1970
constexpr const char* NEVER = "99991231235959Z";
constexpr std::string_view END = "-----END";

template <class T, void (*FREE)(T*)>
struct Free {
    void operator()(T* object) const { FREE(object); }
};
using Key = std::unique_ptr<EVP_PKEY, Free<EVP_PKEY, EVP_PKEY_free>>;
using X509Holder = std::unique_ptr<X509, Free<X509, X509_free>>;
using Extension = std::unique_ptr<X509_EXTENSION, Free<X509_EXTENSION, X509_EXTENSION_free>>;
struct FreeBio {
    void operator()(BIO* bio) const { BIO_free(bio); }
};
using Bio = std::unique_ptr<BIO, FreeBio>;

void Write(const std::filesystem::path& file, const std::string& text) {
    const auto written = Engine::ReplaceFile(file, text, Engine::FileAccess::OWNER_ONLY);
    if (!written) throw std::runtime_error(written.Why());
}

void Require(bool done) {
    if (!done) throw std::runtime_error("cannot create a certificate");
}

void Extend(X509* certificate, X509* issuer, int kind, const char* value) {
    X509V3_CTX context;
    X509V3_set_ctx(&context, issuer, certificate, nullptr, nullptr, 0);
    const Extension extension(X509V3_EXT_conf_nid(nullptr, &context, kind, value));
    Require(extension && X509_add_ext(certificate, extension.get(), -1) == 1);
}

X509Holder Blank(EVP_PKEY* key, const char* name) {
    X509Holder certificate(X509_new());
    std::uint64_t serial = 0;
    Require(certificate && RAND_bytes(reinterpret_cast<unsigned char*>(&serial), sizeof serial) == 1);
    X509_set_version(certificate.get(), X509_VERSION_3);
    ASN1_INTEGER_set_uint64(X509_get_serialNumber(certificate.get()), serial >> 1);
    // Valid at any time, so that neither a wrong system clock nor its correction breaks the connection.
    ASN1_TIME_set(X509_getm_notBefore(certificate.get()), BEGINNING);
    ASN1_TIME_set_string(X509_getm_notAfter(certificate.get()), NEVER);
    X509_NAME_add_entry_by_txt(X509_get_subject_name(certificate.get()), "CN", MBSTRING_ASC,
                               reinterpret_cast<const unsigned char*>(name), -1, -1, 0);
    X509_set_pubkey(certificate.get(), key);
    return certificate;
}

void Sign(X509* certificate, X509* issuer, EVP_PKEY* issuerKey) {
    X509_set_issuer_name(certificate, X509_get_subject_name(issuer));
    Require(X509_sign(certificate, issuerKey, EVP_sha256()) > 0);
}

std::string Text(const Bio& bio) {
    char* bytes = nullptr;
    const long size = BIO_get_mem_data(bio.get(), &bytes);
    return {bytes, static_cast<std::size_t>(size)};
}

std::string Pem(X509* certificate) {
    const Bio bio(BIO_new(BIO_s_mem()));
    Require(PEM_write_bio_X509(bio.get(), certificate) == 1);
    return Text(bio);
}

std::string Pem(EVP_PKEY* key) {
    const Bio bio(BIO_new(BIO_s_mem()));
    Require(PEM_write_bio_PrivateKey(bio.get(), key, nullptr, nullptr, 0, nullptr, nullptr) == 1);
    return Text(bio);
}

Certificate Create() {
    const Key authorityKey(EVP_EC_gen("P-256"));
    const Key key(EVP_EC_gen("P-256"));
    Require(authorityKey && key);

    const X509Holder authority = Blank(authorityKey.get(), "Brisel on this machine");
    Extend(authority.get(), authority.get(), NID_basic_constraints, "critical,CA:TRUE,pathlen:0");
    Extend(authority.get(), authority.get(), NID_key_usage, "critical,keyCertSign");
    Sign(authority.get(), authority.get(), authorityKey.get());

    const X509Holder own = Blank(key.get(), "127.0.0.1");
    Extend(own.get(), authority.get(), NID_subject_alt_name, "IP:127.0.0.1");
    Extend(own.get(), authority.get(), NID_ext_key_usage, "serverAuth");
    Sign(own.get(), authority.get(), authorityKey.get());
    return {Pem(key.get()), Pem(own.get()), Pem(authority.get())};
}

Bio Reader(const std::string& pem) { return Bio(BIO_new_mem_buf(pem.data(), static_cast<int>(pem.size()))); }
X509Holder ReadCertificate(const std::string& pem) {
    return X509Holder(PEM_read_bio_X509(Reader(pem).get(), nullptr, nullptr, nullptr));
}

bool IsAlwaysValid(const X509* certificate) {
    std::time_t beginning = BEGINNING;
    return X509_cmp_time(X509_get0_notBefore(certificate), &beginning) < 0;  // negative also if equal
}

bool IsGood(const Certificate& found) {
    const Key key(PEM_read_bio_PrivateKey(Reader(found.key).get(), nullptr, nullptr, nullptr));
    const X509Holder own = ReadCertificate(found.certificate), authority = ReadCertificate(found.authority);
    return key && own && authority && X509_check_private_key(own.get(), key.get()) == 1 &&
           IsAlwaysValid(own.get()) && IsAlwaysValid(authority.get());
}

// Removes the next PEM block from the text and returns it.
std::string TakeBlock(std::string& text) {
    const std::size_t end = text.find('\n', text.find(END));
    if (end == std::string::npos) return {};
    const std::string block = text.substr(0, end + 1);
    text.erase(0, end + 1);
    return block;
}
}  // namespace

// One file for all three, so that they always match.
Certificate Certificate::ReadOrCreate(const std::filesystem::path& folder) {
    const FolderLock lock(folder);
    const std::filesystem::path file = folder / "certificate.pem";
    std::string text = Engine::ReadFile(file).ValueOr({});
    Certificate found;
    found.key = TakeBlock(text);
    found.certificate = TakeBlock(text);
    found.authority = TakeBlock(text);
    if (!IsGood(found)) {
        found = Create();
        Write(file, found.key + found.certificate + found.authority);
    }
    // Write only if needed: a server with all its files also starts on a full disk.
    const std::filesystem::path authority = folder / "authority.pem";
    if (Engine::ReadFile(authority).ValueOr({}) != found.authority) Write(authority, found.authority);
    return found;
}
}  // namespace Server
