using System.Runtime.InteropServices;

namespace Jorvat.Desktop.Gpu;

static unsafe partial class Gl
{
    /// <summary>Whether the processor draws in place of a graphics card.</summary>
    public static bool IsSoftware => DeviceName.Contains("llvmpipe") || DeviceName.Contains("Software");

    public static string DeviceName => Marshal.PtrToStringAnsi(GetString(RendererName)) ?? "";

    public static uint Create(delegate* unmanaged<int, uint*, void> generate)
    {
        uint id;
        generate(1, &id);
        return id;
    }

    public static void Delete(delegate* unmanaged<int, uint*, void> delete, uint id) => delete(1, &id);

    public static int Integer(uint name)
    {
        int value;
        GetIntegerv(name, &value);
        return value;
    }

    /// <summary>
    /// Goes before and after drawing that fills a texture once and for all. Where such work overlaps other work, the
    /// software renderer goes on taking the texture for unfinished, and each later frame stalls where it first reads it.
    /// </summary>
    public static void Settle()
    {
        if (IsSoftware)
            Finish();
    }

    public static void Switch(uint capability, bool on) => (on ? Enable : Disable)(capability);

    public static void Fill<T>(uint target, uint buffer, ReadOnlySpan<T> values, uint usage)
        where T : unmanaged
    {
        BindBuffer(target, buffer);
        fixed (T* first = values)
            BufferData(target, values.Length * sizeof(T), first, usage);
    }

    /// <summary>Gives the bound texture its size and pixels.</summary>
    public static void FillTexture(uint format, uint channels, int width, int height, ReadOnlySpan<byte> pixels)
    {
        fixed (byte* first = pixels)
            TexImage2D(Texture2D, 0, format, width, height, 0, channels, UnsignedByte, first);
    }

    /// <summary>Leaves the first unit active, as all other code expects.</summary>
    public static void Bind(TextureUnit unit, uint texture)
    {
        ActiveTexture(FirstTextureUnit + (uint)unit);
        BindTexture(Texture2D, texture);
        ActiveTexture(FirstTextureUnit);
    }

    /// <summary>Sets how the bound texture is read.</summary>
    public static void Sampling(uint minify, uint magnify, uint wrap)
    {
        TexParameteri(Texture2D, MinFilter, minify);
        TexParameteri(Texture2D, MagFilter, magnify);
        TexParameteri(Texture2D, WrapS, wrap);
        TexParameteri(Texture2D, WrapT, wrap);
    }
}
