/*
 * Turns the scene's camouflages that the server's "patterns" list offers into shop items.
 */
namespace Jorvat.Game.Hangar;

/// <summary>All camouflages.</summary>
public sealed class PatternPool : BodykitPool<Pattern>
{
    protected override Pattern[] GetItems() =>
        [.. Import<PatternInEditor>("patterns").Select(source => new Pattern(source))];
}
