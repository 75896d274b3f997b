/*
 * Looks up pictures of one texture by name, and stores and restores them as an asset. Named loads
 * an atlas at its first request and returns the same object afterwards, and Shared comes from
 * there too. Write and Read mirror each other, so a change to the order or type of a value in one
 * needs the same change in the other.
 */
using Jorvat.Engine.Assets;
using Jorvat.Engine.Rendering;

namespace Jorvat.Engine.Interface;

/// <summary>Named pictures that share one texture.</summary>
public sealed class SpriteAtlas(Texture texture, IEnumerable<SpriteFrame> frames) : IAsset<SpriteAtlas>
{
    public const string AssetName = "atlas";
    public const string SharedName = "interface";

    static readonly Dictionary<string, SpriteAtlas> Loaded = [];

    /// <summary>
    /// Keeps the given order, which is also the order that Write stores. Two frames with the same
    /// name make the constructor throw.
    /// </summary>
    readonly OrderedDictionary<string, SpriteFrame> frames = new(
        frames.Select(frame => KeyValuePair.Create(frame.Name, frame))
    );

    /// <summary>Panels, buttons, icons, coins and flags. A sprite looks here for a name that its own atlas lacks.</summary>
    public static SpriteAtlas Shared => field ??= Named(SharedName);

    public Texture Texture => texture;

    /// <summary>One of the atlases that ship with the game.</summary>
    public static SpriteAtlas Named(string name)
    {
        // A load that throws leaves no entry, so the next call tries again.
        if (!Loaded.TryGetValue(name, out var atlas))
            Loaded[name] = atlas = BuiltIn.Load<SpriteAtlas>(BundleOf(name), AssetName);
        return atlas;
    }

    public static string BundleOf(string name) => "sprites-" + name;

    public bool Has(string name) => frames.ContainsKey(name);

    public SpriteFrame? Find(string name) => frames.TryGetValue(name, out var frame) ? frame : null;

    public void Write(BinaryWriter writer)
    {
        texture.Write(writer);
        writer.Write(frames.Count);
        foreach (var (name, uvMin, uvMax, size, border) in frames.Values)
        {
            writer.Write(name);
            foreach (var number in (float[])[uvMin.X, uvMin.Y, uvMax.X, uvMax.Y, size.X, size.Y, border])
                writer.Write(number);
        }
    }

    public static SpriteAtlas Read(BinaryReader reader)
    {
        Vector2 Pair() => new(reader.ReadSingle(), reader.ReadSingle());

        var texture = Texture.Read(reader);
        var frames = new SpriteFrame[reader.ReadInt32()];
        // Arguments are evaluated from left to right, which is what makes these reads follow the
        // order of Write.
        for (var i = 0; i < frames.Length; i++)
            frames[i] = new(reader.ReadString(), Pair(), Pair(), Pair(), reader.ReadSingle());
        return new(texture, frames);
    }
}
