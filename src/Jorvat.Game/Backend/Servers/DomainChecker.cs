// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Backend.Servers;

/// <summary>Finds the domain under which the legal pages can be reached.</summary>
public static class DomainChecker
{
    public static IEnumerator CheckDomains(Interface skin)
    {
        yield break;
    }
}
