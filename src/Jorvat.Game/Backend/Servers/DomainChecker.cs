using System.Net;
using Jorvat.Game.Data;

namespace Jorvat.Game.Backend;

/// <summary>Finds which of a server's domains can be reached. Calls keep to the chosen server's address.</summary>
public static class DomainChecker
{
    static readonly Dictionary<(Interface, WorldRegion), string> DomainForUse = [];

    public static IEnumerator CheckDomains(Interface edition)
    {
        foreach (var (region, address) in ClientSettings.Current.Servers.ToArray())
        {
            // With a single candidate no answer could change anything.
            if (region == WorldRegion.Debug || address.AlternativeHost.Length == 0)
                continue;
            foreach (var candidate in (string[])[address.Host, address.AlternativeHost])
            {
                using var call = WebCall.Head($"https://{candidate}");
                yield return call.Send();
                if (call.StatusCode != (int)HttpStatusCode.OK)
                    continue;
                DomainForUse[(edition, region)] = candidate;
                break;
            }
        }
    }

    /// <summary>
    /// Where the legal pages are: on the domain that was found for Europe, if its server has two. A server of one's own has
    /// a single address, and shows them itself.
    /// </summary>
    public static string LegalSite =>
        ClientSettings.Current.Servers.GetValueOrDefault(WorldRegion.Europe) is { AlternativeHost.Length: > 0 }
            ? $"http://{GetOnlyDomain(GameData.CurInterface, WorldRegion.Europe)}"
            : $"{Manager.CurrentServer}";

    /// <summary>The host in use without its first label. A numeric address has no labels and stays whole.</summary>
    public static string GetOnlyDomain(Interface edition, WorldRegion region)
    {
        var host =
            DomainForUse.GetValueOrDefault((edition, region))
            ?? ClientSettings.Current.Servers.GetValueOrDefault(region)?.Host
            ?? "";
        return IPEndPoint.TryParse(host, out _) ? host : host[(host.IndexOf('.') + 1)..];
    }
}
