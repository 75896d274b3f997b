/*
 * Equality and hash both rest on the enum value, so equal tutorials hash alike.
 */
namespace Jorvat.Game.Onboarding;

/// <summary>Compares tutorials by their numbers.</summary>
public sealed class TutorialsComparer : IEqualityComparer<Tutorials>
{
    public bool Equals(Tutorials a, Tutorials b) => a == b;

    public int GetHashCode(Tutorials a) => (int)a;
}
