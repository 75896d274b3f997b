using Jorvat.Engine.Assets;

namespace Jorvat.Engine.Rendering;

/// <summary>An asset that another may or may not hold, in that one's stream.</summary>
static class OptionalAssets
{
    public static void WriteOptional<T>(this BinaryWriter writer, T? asset)
        where T : class, IAsset<T>
    {
        writer.Write(asset is not null);
        asset?.Write(writer);
    }

    public static T? ReadOptional<T>(this BinaryReader reader)
        where T : class, IAsset<T> => reader.ReadBoolean() ? T.Read(reader) : null;
}
