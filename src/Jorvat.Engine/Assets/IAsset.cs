namespace Jorvat.Engine.Assets;

/// <summary>Data that can be baked into a bundle and read back.</summary>
public interface IAsset<TSelf>
    where TSelf : class, IAsset<TSelf>
{
    static abstract TSelf Read(BinaryReader reader);

    void Write(BinaryWriter writer);
}
