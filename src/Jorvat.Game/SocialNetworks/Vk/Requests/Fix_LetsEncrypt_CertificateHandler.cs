using System.Net.Security;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Judges VK's certificates on old Android devices. It brings no roots of its own, and forgives no fault.</summary>
public sealed class Fix_LetsEncrypt_CertificateHandler : CertificateHandler
{
    protected override bool ValidateCertificate(byte[] certificateData, SslPolicyErrors faults) =>
        faults == SslPolicyErrors.None;
}
