/*
 * Holds the pool paths of the effects as constants; EffectTemplates registers one template for
 * each and cuts off the "Effects/" prefix by its length to name the built object, so a path here
 * must start with it.
 */
namespace Jorvat.Scenes.Presentation;

/// <summary>The pool paths of the effects.</summary>
public static class EffectPaths
{
    public const string Shot = "Effects/Shot";
    public const string Hit = "Effects/Hit";
    public const string TerrainHit = "Effects/TerrainHit";
    public const string Explosion = "Effects/Explosion";
    public const string MineBlast = "Effects/MineBlast";
    public const string DustPuff = "Effects/DustPuff";
    public const string Splinters = "Effects/Splinters";
    public const string Leaves = "Effects/Leaves";
    public const string Wake = "Effects/Wake";
    public const string Pickup = "Effects/Pickup";
}
