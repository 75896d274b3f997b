/*
 * Opens a bundle file, verifies its index and hands out assets by name and type, keeping each
 * decoded object until Close. Open shares bundles by name, on top of OpenFile. File access runs
 * through Reading, which holds the file open for one operation only and turns read failures into
 * ContentException. The file holds a signature, the index's checksum, the index with its length in
 * front, and then the assets' bytes. The dictionaries have no lock, so calls must not overlap on
 * several threads.
 */
using System.Runtime.InteropServices;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Routines;

namespace Jorvat.Engine.Assets;

/// <summary>A file of baked assets: data, never code. An asset is read when first asked for and then shared.</summary>
public sealed class Bundle
{
    public const string Folder = "AppBundles";

    static readonly Dictionary<string, Bundle> Opened = [];

    readonly string path;
    /// <summary>
    /// The type is its simple name without a namespace, so renaming an asset class makes entries in
    /// existing bundles unfindable.
    /// </summary>
    readonly Dictionary<(string Name, string Type), BundleEntry> index = [];
    readonly Dictionary<BundleEntry, object> loaded = [];
    long dataStart;

    Bundle(string name, string path) => (Name, this.path) = (name, path);

    public string Name { get; }
    public IEnumerable<string> AssetNames => index.Keys.Select(key => key.Name).Distinct();

    /// <summary>A shipped bundle by its name, such as "jorvat/camouflages".</summary>
    /// <exception cref="ContentException">It is missing or damaged.</exception>
    public static Bundle Open(string name)
    {
        // The entry is stored only once OpenFile has succeeded, so a failed open is tried again at
        // the next call.
        if (!Opened.TryGetValue(name, out var bundle))
            Opened[name] = bundle = OpenFile(ContentFiles.PathOf($"{Folder}/{name}"), name);
        return bundle;
    }

    public static Deferred<Bundle> OpenLater(string name) => new(() => Open(name));

    public static bool IsOpen(string name) => Opened.ContainsKey(name);

    /// <summary>
    /// Does not register the bundle in Opened, so each call gives a separate one with its own
    /// loaded assets.
    /// </summary>
    public static Bundle OpenFile(string path, string? name = null)
    {
        var bundle = new Bundle(name ?? Path.GetFileName(path), path);
        return bundle.Reading(bundle.ReadIndex);
    }

    public IEnumerable<string> NamesOf<T>() =>
        index.Keys.Where(key => key.Type == typeof(T).Name).Select(key => key.Name);

    /// <summary>Null if the bundle has no such asset.</summary>
    public T? Find<T>(string name)
        where T : class, IAsset<T>
    {
        // Only a missing entry gives null; a damaged asset throws a ContentException from Read.
        if (!index.TryGetValue((name, typeof(T).Name), out var entry))
            return null;
        if (!loaded.TryGetValue(entry, out var asset))
            loaded[entry] = asset = Read<T>(entry);
        return (T)asset;
    }

    public T Load<T>(string name)
        where T : class, IAsset<T> => Find<T>(name) ?? throw Missing<T>(name);

    public T[] LoadAll<T>()
        where T : class, IAsset<T> => [.. NamesOf<T>().Select(Load<T>)];

    /// <summary>Assets already handed out stay usable, unless they are to be disposed too.</summary>
    public void Close(bool disposeAssets = false)
    {
        if (disposeAssets)
            foreach (var asset in loaded.Values.OfType<IDisposable>())
                asset.Dispose();
        // The index and path remain, so a later Find on a closed bundle decodes a new object.
        loaded.Clear();
        // A bundle from OpenFile may bear the name of a shared one, so the instance is compared
        // before the name is removed.
        if (Opened.GetValueOrDefault(Name) == this)
            Opened.Remove(Name);
    }

    /// <summary>Shows the file and an asset's start in it to one who leaves the bulk there, and so goes without the checksum.</summary>
    internal T ReadInPlace<T>(string name, Func<string, BinaryReader, T> read) =>
        index.TryGetValue((name, typeof(T).Name), out var entry)
            ? ReadingAt(entry, file => read(path, file))
            : throw Missing<T>(name);

    ContentException Missing<T>(string name) => new($"The bundle '{Name}' has no {typeof(T).Name} '{name}'.");

    static void Verify(ReadOnlySpan<byte> bytes, uint checksum)
    {
        if (BundleEntry.ChecksumOf(bytes) != checksum)
            throw new InvalidDataException("Its checksum is wrong.");
    }

    Bundle ReadIndex(BinaryReader file)
    {
        if (file.ReadUInt32() != BundleEntry.Signature)
            throw new InvalidDataException("It is no bundle of this version.");
        var checksum = file.ReadUInt32();
        var bytes = file.ReadArray<byte>();
        // The checksum is verified before parsing, so the entries are built only from bytes that
        // match it.
        Verify(bytes, checksum);
        var reader = new BinaryReader(new MemoryStream(bytes));
        // Taken right after the index: an index of 100 bytes gives 4 + 4 + 4 + 100 = 112. Entry
        // offsets are added to this.
        dataStart = file.BaseStream.Position;
        foreach (var entry in reader.ReadList(() => BundleEntry.Read(reader)))
            index[(entry.Name, entry.Type)] = entry;
        // Finds a file cut short or extended. A repeated name and type is caught too, unless it is
        // empty: the later entry replaces the earlier, whose length is then missing from the sum.
        if (dataStart + index.Values.Sum(entry => (long)entry.Length) != file.BaseStream.Length)
            throw new InvalidDataException("Its length is wrong.");
        return this;
    }

    T Read<T>(BundleEntry entry)
        where T : class, IAsset<T> => ReadingAt(entry, file => Decode<T>(file.BaseStream, entry));

    T ReadingAt<T>(BundleEntry entry, Func<BinaryReader, T> read) =>
        Reading(file =>
        {
            file.BaseStream.Position = dataStart + entry.Offset;
            return read(file);
        });

    // An asset's bytes can be megabytes, which as garbage would stay in memory until the next full collection.
    unsafe T Decode<T>(Stream file, BundleEntry entry)
        where T : class, IAsset<T>
    {
        var memory = (byte*)NativeMemory.Alloc((nuint)entry.Length);
        try
        {
            var bytes = new Span<byte>(memory, entry.Length);
            file.ReadExactly(bytes);
            Verify(bytes, entry.Checksum);
            // T.Read must copy whatever it keeps, because the memory is freed as soon as it
            // returns. The start in the file is passed along so that Leave can point back to bytes
            // it skipped.
            return T.Read(new AssetReader(path, dataStart + entry.Offset, memory, entry.Length));
        }
        finally
        {
            NativeMemory.Free(memory);
        }
    }

    /// <summary>
    /// The file closes on return, so the callback must not hand out anything that still reads from
    /// it. Its own InvalidDataException, such as a wrong checksum, is wrapped here as well.
    /// </summary>
    T Reading<T>(Func<BinaryReader, T> read)
    {
        try
        {
            using var file = new BinaryReader(File.OpenRead(path));
            return read(file);
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            throw new ContentException($"The bundle '{Name}' cannot be read. {failure.Message}", failure);
        }
    }
}
