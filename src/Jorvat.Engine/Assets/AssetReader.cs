namespace Jorvat.Engine.Assets;

/// <summary>Reads one asset from memory, and knows where in its bundle's file the same bytes stand.</summary>
sealed unsafe class AssetReader(string path, long start, byte* bytes, int length)
    : BinaryReader(new UnmanagedMemoryStream(bytes, length))
{
    /// <summary>Passes over some bytes. They are to be read from the file, whenever they are needed.</summary>
    public Func<Stream> Leave(int count)
    {
        var position = start + BaseStream.Position;
        BaseStream.Position += count;
        return () =>
        {
            var file = File.OpenRead(path);
            file.Position = position;
            return file;
        };
    }
}
