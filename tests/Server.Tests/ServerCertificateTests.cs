/*
 * Checks that ServerCertificate changes to a renewed certificate only when the matching key has
 * been written too. The test issues a root, an issuer and two server certificates in memory. It
 * then replaces the two PEM files one at a time and calls ReadAgain after each.
 */
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Engine;

namespace Server.Tests;

class ServerCertificateTests
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    [TearDown]
    public void Clean() => Directory.Delete(folder, recursive: true);

    [Test]
    public void A_renewed_certificate_is_taken_over_once_its_key_is_there()
    {
        Log.Sink = (_, _) => { };
        using var issuer = Issue("Issuer", Issue("Root"));
        using var first = Issue("First", issuer);
        using var renewed = Issue("Renewed", issuer);
        WriteCertificate(first);
        WriteKey(first);
        ServerCertificate certificate = new(folder, new() { Certificate = "cert.pem", CertificateKey = "key.pem" });
        WriteCertificate(renewed);
        // The folder now holds the new certificate with the old key, so the pair read earlier must
        // stay in use.
        certificate.ReadAgain();
        Assert.That(certificate.Current.TargetCertificate.Subject, Is.EqualTo("CN=First"));
        WriteKey(renewed);
        certificate.ReadAgain();
        Assert.That(certificate.Current.TargetCertificate.Subject, Is.EqualTo("CN=Renewed"));
        Assert.That(certificate.Current.IntermediateCertificates.Select(sent => sent.Subject), Is.EqualTo(["CN=Issuer"]), "the games know only the root");

        // The issuer follows the server's own certificate in the same file, and the root is left
        // out.
        void WriteCertificate(X509Certificate2 own) => Write("cert.pem", $"{own.ExportCertificatePem()}\n{issuer.ExportCertificatePem()}");
        void WriteKey(X509Certificate2 own) => Write("key.pem", own.GetRSAPrivateKey()!.ExportPkcs8PrivateKeyPem());
    }

    void Write(string name, string text) => File.WriteAllText(Path.Combine(folder, name), text);

    static X509Certificate2 Issue(string name, X509Certificate2? issuer = null)
    {
        using var key = RSA.Create(2048);
        CertificateRequest request = new($"CN={name}", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        request.CertificateExtensions.Add(new X509BasicConstraintsExtension(certificateAuthority: true, hasPathLengthConstraint: false, 0, critical: true));
        // An issued certificate takes over the period of its issuer, because Create throws if it
        // reaches beyond that.
        var (begin, end) = (issuer?.NotBefore ?? Clock.UtcNow.AddDays(-1), issuer?.NotAfter ?? Clock.UtcNow.AddDays(90));
        // Create returns a certificate without its private key, so the key is attached here;
        // CreateSelfSigned includes it.
        return issuer == null ? request.CreateSelfSigned(begin, end) : request.Create(issuer, begin, end, [1]).CopyWithPrivateKey(key);
    }
}
