/*
 * Keeps a material's values in two tables: numbers, colours and vectors all as Vector4, textures
 * with their scale and offset as slots. Getters fall back to a default without adding an entry;
 * setters replace or add one. WriteValues and ReadValues must agree on the order: numbers first,
 * then textures, each table led by its count.
 */
using Jorvat.Engine.Assets;
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Rendering;

/// <summary>Numbers, colours, vectors and textures by name. Any name may be set; an unset one reads as its default.</summary>
public class MaterialValues
{
    readonly Dictionary<string, Vector4> numbers = [];
    readonly Dictionary<string, TextureSlot> textures = [];

    public bool Has(string key) => numbers.ContainsKey(key) || textures.ContainsKey(key);

    /// <summary>
    /// SetFloat fills all four parts and this reads the first, so a vector (2, 3, 4, 1) reads as 2.
    /// </summary>
    public float GetFloat(string key, float unset = 0) => GetVector(key, new Vector4(unset)).X;

    public void SetFloat(string key, float value) => numbers[key] = new Vector4(value);

    public Vector4 GetVector(string key, Vector4 unset = default) => numbers.GetValueOrDefault(key, unset);

    public void SetVector(string key, Vector4 value) => numbers[key] = value;

    /// <summary>White when unset.</summary>
    public Color GetColor(string key) => Color.FromVector(GetVector(key, Vector4.One));

    public void SetColor(string key, Color value) => numbers[key] = value.ToVector();

    public Texture? GetTexture(string key) => Slot(key).Texture;

    /// <summary>
    /// Scale and offset survive a change of texture. Setting null keeps the entry, so Has still
    /// returns true.
    /// </summary>
    public void SetTexture(string key, Texture? texture) => textures[key] = Slot(key) with { Texture = texture };

    public Vector2 GetTextureScale(string key) => Slot(key).Scale;

    public void SetTextureScale(string key, Vector2 scale) => textures[key] = Slot(key) with { Scale = scale };

    public Vector2 GetTextureOffset(string key) => Slot(key).Offset;

    public void SetTextureOffset(string key, Vector2 offset) => textures[key] = Slot(key) with { Offset = offset };

    /// <summary>
    /// Merges: names in both take the source's value, names found only here stay. Textures are
    /// shared, not cloned.
    /// </summary>
    protected void CopyValuesFrom(MaterialValues source)
    {
        foreach (var (key, value) in source.numbers)
            numbers[key] = value;
        foreach (var (key, slot) in source.textures)
            textures[key] = slot;
    }

    protected void WriteValues(BinaryWriter writer)
    {
        writer.Write(numbers.Count);
        foreach (var (key, value) in numbers)
        {
            writer.Write(key);
            writer.WriteValue(value);
        }
        writer.Write(textures.Count);
        foreach (var (key, slot) in textures)
        {
            writer.Write(key);
            writer.WriteOptional(slot.Texture);
            writer.WriteValue(slot.Scale);
            writer.WriteValue(slot.Offset);
        }
    }

    protected void ReadValues(BinaryReader reader)
    {
        // The indexer lets a repeated name overwrite the earlier value, where Add would throw.
        for (var left = reader.ReadInt32(); left > 0; left--)
            numbers[reader.ReadString()] = reader.ReadValue<Vector4>();
        for (var left = reader.ReadInt32(); left > 0; left--)
            textures[reader.ReadString()] = new(
                reader.ReadOptional<Texture>(),
                reader.ReadValue<Vector2>(),
                reader.ReadValue<Vector2>()
            );
    }

    /// <summary>
    /// Scale one and offset zero let a caller set just one part of an absent slot and leave the
    /// others neutral.
    /// </summary>
    TextureSlot Slot(string key) => textures.GetValueOrDefault(key, new TextureSlot(null, Vector2.One, Vector2.Zero));

    readonly record struct TextureSlot(Texture? Texture, Vector2 Scale, Vector2 Offset);
}
