#include "server/program/Certificate.h"

#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/x509v3.h>

#include <memory>
#include <stdexcept>

namespace Server {
namespace {
// Valid at any time, so that neither a wrong system clock nor its correction breaks the connection.
constexpr const char* BEGINNING = "19700101000000Z";
constexpr const char* END = "99991231235959Z";

template <auto FREE>
struct Free {
    void operator()(auto* object) const { FREE(object); }
};
using Key = std::unique_ptr<EVP_PKEY, Free<EVP_PKEY_free>>;
using Holder = std::unique_ptr<X509, Free<X509_free>>;
using Extension = std::unique_ptr<X509_EXTENSION, Free<X509_EXTENSION_free>>;
using Bio = std::unique_ptr<BIO, Free<BIO_free>>;

void Require(bool done) {
    if (!done) throw std::runtime_error("cannot create a certificate");
}

std::string Text(const Bio& bio) {
    char* bytes = nullptr;
    const long size = BIO_get_mem_data(bio.get(), &bytes);
    return {bytes, static_cast<std::size_t>(size)};
}

void Describe(X509* certificate) {
    X509_set_version(certificate, X509_VERSION_3);
    ASN1_TIME_set_string(X509_getm_notBefore(certificate), BEGINNING);
    ASN1_TIME_set_string(X509_getm_notAfter(certificate), END);
    X509_NAME* name = X509_get_subject_name(certificate);
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("127.0.0.1"),
                               -1, -1, 0);
    X509_set_issuer_name(certificate, name);
    const Extension address(X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "IP:127.0.0.1"));
    Require(address && X509_add_ext(certificate, address.get(), -1) == 1);
}
}  // namespace

Certificate Certificate::Create() {
    const Key key(EVP_EC_gen("P-256"));
    const Holder certificate(X509_new());
    Require(key && certificate);
    Describe(certificate.get());
    const Bio keyText(BIO_new(BIO_s_mem())), text(BIO_new(BIO_s_mem()));
    Require(X509_set_pubkey(certificate.get(), key.get()) == 1 &&
            X509_sign(certificate.get(), key.get(), EVP_sha256()) > 0 &&
            PEM_write_bio_PrivateKey(keyText.get(), key.get(), nullptr, nullptr, 0, nullptr, nullptr) == 1 &&
            PEM_write_bio_X509(text.get(), certificate.get()) == 1);
    return {Text(keyText), Text(text)};
}
}  // namespace Server
