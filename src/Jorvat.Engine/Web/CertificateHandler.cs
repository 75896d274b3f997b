using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Jorvat.Engine.Web;

/// <summary>
/// Decides whether a server is trusted, when a <see cref="WebCall"/> with a body opens a connection to it. It is asked
/// off the main thread, and later calls to that server may share the connection.
/// </summary>
public abstract class CertificateHandler
{
    static readonly HttpRequestOptionsKey<CertificateHandler> Option = new(nameof(CertificateHandler));

    /// <summary>For the host's transport. Without a handler the standard validation decides.</summary>
    public static bool Judge(
        HttpRequestMessage request,
        X509Certificate2? shown,
        X509Chain? _,
        SslPolicyErrors faults
    ) =>
        shown is not null && request.Options.TryGetValue(Option, out var handler)
            ? handler.ValidateCertificate(shown.RawData, faults)
            : faults == SslPolicyErrors.None;

    public void AttachTo(HttpRequestMessage request) => request.Options.Set(Option, this);

    /// <param name="faults">What the standard validation has found.</param>
    protected abstract bool ValidateCertificate(byte[] certificateData, SslPolicyErrors faults);
}
