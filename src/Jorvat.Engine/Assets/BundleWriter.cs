/*
 * Add turns each asset into bytes at once, and Save writes the file that Bundle reads: signature,
 * index checksum, index, then data. Ordinal sorting by name and type fixes the order of both index
 * and data.
 */
namespace Jorvat.Engine.Assets;

/// <summary>Collects assets, from any number of threads, and writes them in an order that does not depend on timing.</summary>
public sealed class BundleWriter
{
    readonly SortedDictionary<string, (string Name, string Type, byte[] Bytes)> assets = new(StringComparer.Ordinal);

    /// <summary>Assets of different types may share a name.</summary>
    public void Add<T>(string name, T asset)
        where T : class, IAsset<T>
    {
        using var bytes = new MemoryStream();
        // Serialised outside the lock, so threads wait only for the insertion. Adding the same
        // name and type twice throws.
        asset.Write(new BinaryWriter(bytes));
        lock (assets)
            assets.Add($"{name}:{typeof(T).Name}", (name, typeof(T).Name, bytes.ToArray()));
    }

    /// <summary>
    /// Takes no lock, so every Add must have finished first.
    /// </summary>
    public void Save(string path)
    {
        var index = new MemoryStream();
        var indexWriter = new BinaryWriter(index);
        var offset = 0;
        indexWriter.WriteList(
            assets.Values,
            asset =>
            {
                var (name, type, bytes) = asset;
                new BundleEntry(name, type, offset, bytes.Length, BundleEntry.ChecksumOf(bytes)).Write(indexWriter);
                // Assets of 10 and 4 bytes get offsets 0 and 10. This holds only while the data
                // loop below follows the same order as the index.
                offset += bytes.Length;
            }
        );

        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = new BinaryWriter(File.Create(path));
        file.Write(BundleEntry.Signature);
        file.Write(BundleEntry.ChecksumOf(index.ToArray()));
        file.WriteArray<byte>(index.ToArray());
        foreach (var asset in assets.Values)
            file.Write(asset.Bytes);
    }
}
