using System.IO.Compression;
using Jorvat.Engine.Assets;
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Rendering;

/// <summary>A picture: rows from the top down, four bytes a pixel (red, green, blue, straight alpha).</summary>
public sealed partial class Texture : IAsset<Texture>
{
    public const int MaxSide = 4096;
    public const int BytesPerPixel = 4;

    // A baked picture stays in its bundle until its pixels are asked for. Most are only ever copied to the graphics card.
    Func<Stream>? packed;

    /// <summary>Takes over <paramref name="pixels"/>; without them the picture is transparent.</summary>
    public Texture(int width, int height, byte[]? pixels = null)
    {
        var length = ByteCount(width, height);
        if (pixels is not null && pixels.Length != length)
            throw new ArgumentException($"A picture of {width} x {height} takes {length} bytes.", nameof(pixels));
        (Width, Height) = (width, height);
        if (pixels is not null)
            Pixels = pixels;
    }

    public string Name { get; set; } = "";
    public int Width { get; private set; }
    public int Height { get; private set; }
    public Vector2 Size => new(Width, Height);

    /// <summary>Call <see cref="MarkChanged"/> after writing here.</summary>
    public byte[] Pixels
    {
        get
        {
            if (field is null)
            {
                var pixels = new byte[ByteLength];
                if (packed is not null)
                    CopyPixels(pixels);
                field = pixels;
                packed = null;
            }
            return field;
        }
        private set
        {
            field = value;
            packed = null;
        }
    }

    public int ByteLength => Width * Height * BytesPerPixel;

    public TextureFilter Filter { get; set; } = TextureFilter.Linear;
    public TextureWrap Wrap { get; set; }
    public int Anisotropy { get; set; } = 1;
    public float MipBias { get; set; }

    /// <summary>Grows with each change of the pixels, so that the window knows when its copy is stale.</summary>
    public int Version { get; private set; }

    public bool IsDestroyed { get; private set; }

    public Color this[int x, int y]
    {
        get => Color.Unpack(BitConverter.ToUInt32(Pixel(x, y)));
        set
        {
            BitConverter.TryWriteBytes(Pixel(x, y), value.Packed);
            MarkChanged();
        }
    }

    /// <summary>Makes a picture by asking for the colour of each pixel (x, y).</summary>
    public static Texture Paint(int width, int height, Func<int, int, Color> colourAt)
    {
        var texture = new Texture(width, height);
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
            texture[x, y] = colourAt(x, y);
        return texture;
    }

    /// <summary>Reads the pixels without making the texture hold them.</summary>
    public void CopyPixels(Span<byte> destination)
    {
        if (packed is null)
        {
            Pixels.CopyTo(destination);
            return;
        }
        using var inflate = new DeflateStream(packed(), CompressionMode.Decompress);
        inflate.ReadExactly(destination[..ByteLength]);
    }

    public void MarkChanged() => Version++;

    /// <summary>Gives up the pixels. Whatever still shows the texture shows nothing.</summary>
    public void Destroy()
    {
        Width = 1;
        Height = 1;
        Pixels = new byte[BytesPerPixel];
        IsDestroyed = true;
        MarkChanged();
    }

    /// <summary>Rescales in place: each new pixel is the mean of the old ones it covers.</summary>
    public void Resize(int width, int height)
    {
        var resized = new byte[ByteCount(width, height)];
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
        {
            var mean = Mean(Covered(x, width, Width), Covered(y, height, Height));
            BitConverter.TryWriteBytes(resized.AsSpan((y * width + x) * BytesPerPixel), Packing.Unsigned(mean));
        }
        Width = width;
        Height = height;
        Pixels = resized;
        MarkChanged();
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write(Name);
        writer.Write(Width);
        writer.Write(Height);
        writer.Write((byte)Filter);
        writer.Write((byte)Wrap);
        using var stream = new MemoryStream();
        using (var deflate = new DeflateStream(stream, CompressionLevel.Fastest, leaveOpen: true))
            deflate.Write(Pixels);
        writer.WriteArray<byte>(stream.ToArray());
    }

    public static Texture Read(BinaryReader reader)
    {
        var name = reader.ReadString();
        return new(reader.ReadInt32(), reader.ReadInt32())
        {
            Name = name,
            Filter = (TextureFilter)reader.ReadByte(),
            Wrap = (TextureWrap)reader.ReadByte(),
            packed = reader.ReadLater(),
        };
    }

    static bool IsUsableSize(int width, int height) => width is > 0 and <= MaxSide && height is > 0 and <= MaxSide;

    static int ByteCount(int width, int height) =>
        width > 0 && height > 0 && (long)width * height <= int.MaxValue / BytesPerPixel
            ? width * height * BytesPerPixel
            : throw new ArgumentOutOfRangeException(nameof(width), $"No picture can be {width} x {height}.");

    static (int From, int To) Covered(int index, int newSide, int oldSide)
    {
        var from = (int)((long)index * oldSide / newSide);
        return (from, Math.Max(from + 1, (int)((index + 1L) * oldSide / newSide)));
    }

    Span<byte> Pixel(int x, int y) => Pixels.AsSpan((y * Width + x) * BytesPerPixel, BytesPerPixel);

    Vector4 Mean((int From, int To) columns, (int From, int To) rows)
    {
        var sum = Vector4.Zero;
        for (var y = rows.From; y < rows.To; y++)
        for (var x = columns.From; x < columns.To; x++)
            sum += Packing.FromUnsigned(BitConverter.ToUInt32(Pixel(x, y)));
        return sum / ((columns.To - columns.From) * (rows.To - rows.From));
    }
}
