/*
 * Makes a new P-256 key and a certificate signed with that same key, and returns both as PEM
 * texts. All steps work on OpenSSL objects in memory, held by unique pointers so that the
 * exception at the end frees them too. Each call makes another pair, so a client must be given the
 * certificate that belongs to the running server.
 */
#include "server/program/Certificate.h"

#include <openssl/pem.h>
#include <openssl/x509v3.h>

#include <memory>
#include <stdexcept>

namespace Server {
namespace {
template <auto FREE>
struct Free {
    void operator()(auto* object) const { FREE(object); }
};
using Bio = std::unique_ptr<BIO, Free<BIO_free>>;

std::string Text(const Bio& bio) {
    char* bytes = nullptr;
    // The BIO keeps the bytes and does not end them with a null, so they are copied by their
    // length.
    const long size = BIO_get_mem_data(bio.get(), &bytes);
    return {bytes, static_cast<std::size_t>(size)};
}
}  // namespace

// Valid at any time, so that neither a wrong system clock nor its correction breaks the connection.
Certificate Certificate::Create() {
    const std::unique_ptr<EVP_PKEY, Free<EVP_PKEY_free>> key(EVP_EC_gen("P-256"));
    const std::unique_ptr<X509, Free<X509_free>> certificate(X509_new());
    const std::unique_ptr<X509_EXTENSION, Free<X509_EXTENSION_free>> address(
        X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "IP:127.0.0.1"));
    const Bio keyText(BIO_new(BIO_s_mem())), text(BIO_new(BIO_s_mem()));
    X509_set_version(certificate.get(), X509_VERSION_3);
    ASN1_TIME_set_string(X509_getm_notBefore(certificate.get()), "19700101000000Z");
    ASN1_TIME_set_string(X509_getm_notAfter(certificate.get()), "99991231235959Z");
    X509_add_ext(certificate.get(), address.get(), -1);
    X509_set_pubkey(certificate.get(), key.get());
    // Signing comes after all fields are set, because the signature covers them.
    if (X509_sign(certificate.get(), key.get(), EVP_sha256()) <= 0 ||
        PEM_write_bio_PrivateKey(keyText.get(), key.get(), nullptr, nullptr, 0, nullptr, nullptr) != 1 ||
        PEM_write_bio_X509(text.get(), certificate.get()) != 1)
        throw std::runtime_error("cannot create a certificate");
    return {Text(keyText), Text(text)};
}
}  // namespace Server
