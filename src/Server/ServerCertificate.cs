using System.Net.Security;
using System.Security.Cryptography.X509Certificates;
using Engine;

namespace Server;

/// <summary>
/// The certificate of a server that other machines reach, in two PEM files. Most are valid for only some months, so the files are read again every hour.
/// </summary>
sealed class ServerCertificate
{
    readonly string file, keyFile;

    /// <summary>The certificate for new connections.</summary>
    public SslStreamCertificateContext Current { get; private set; }

    public ServerCertificate(string folder, ServerSettings settings)
    {
        (file, keyFile) = (Path.Combine(folder, settings.Certificate), Path.Combine(folder, settings.CertificateKey));
        Current = Read();
    }

    /// <summary>Reads the files again. The last certificate stays while they don't belong together, as one of them is replaced first.</summary>
    public void ReadAgain() => World.Guard(() => Current = Read());

    SslStreamCertificateContext Read()
    {
        var certificate = X509Certificate2.CreateFromPemFile(file, keyFile);
        // With a key that is only in memory, Windows accepts no connection. It stores the key when it reads this format.
        if (OperatingSystem.IsWindows())
            certificate = X509CertificateLoader.LoadPkcs12(certificate.Export(X509ContentType.Pkcs12), password: null);
        X509Certificate2Collection issuers = []; // behind the certificate in the same file; games need them to trust it
        issuers.ImportFromPemFile(file);
        return SslStreamCertificateContext.Create(certificate, issuers, offline: true);
    }
}
