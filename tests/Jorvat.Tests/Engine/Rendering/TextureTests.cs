/*
 * Checks that textures survive encoding and decoding, that unusable picture files are refused, and
 * that shrinking averages pixels. The decoder tests start from the bytes of one small painted
 * picture and damage them in memory. TryDecode has to answer false for a bad file instead of
 * throwing.
 */
using System.Buffers.Binary;

namespace Jorvat.Tests.Engine;

public class TextureTests
{
    /// <summary>
    /// Rows 0 to 7 are opaque red and rows 8 to 15 a mostly transparent blue, so the PNG comparison
    /// covers alpha as well.
    /// </summary>
    static Texture Halves() => Texture.Paint(32, 16, (_, y) => y < 8 ? Color.Red : Color.Blue.WithAlpha(0.2f));

    [Fact]
    public void Pictures_come_back_from_their_files()
    {
        Assert.True(Texture.TryDecode(Halves().ToPng(), out var png));
        Assert.Equal(Halves().Pixels, png.Pixels);
        Assert.True(Texture.TryDecode(Halves().ToJpeg(), out var jpeg));
        // JPEG is lossy, so only the size and the strong channel are compared, at rows 2 and 13,
        // well away from the colour border.
        Assert.True(jpeg is { Width: 32, Height: 16 } && jpeg[3, 2].R > 0.9f && jpeg[3, 13].B > 0.9f);
    }

    [Theory]
    [
        InlineData("empty"),
        InlineData("text"),
        InlineData("cut png"),
        InlineData("cut jpeg"),
        InlineData("too wide"),
        InlineData("claims too much"),
        InlineData("holds too much")
    ]
    public void A_damaged_or_huge_picture_is_refused(string fault)
    {
        var file = fault switch
        {
            "empty" => [],
            "text" => [.. "<html>Not found</html>"u8],
            "cut png" => Halves().ToPng()[..^20],
            "cut jpeg" => Halves().ToJpeg()[..^20],
            "too wide" => new Texture(Texture.MaxSide + 1, 1).ToPng(),
            _ => Halves().ToPng(),
        };
        // In a PNG, width and height are two big-endian 32-bit numbers from byte 16 on. One 64-bit
        // write sets both, here to 2 by 2 while the data still holds 32 by 16.
        if (fault == "holds too much")
            BinaryPrimitives.WriteInt64BigEndian(file.AsSpan(16), 2L << 32 | 2);
        if (fault == "claims too much")
            BinaryPrimitives.WriteInt64BigEndian(file.AsSpan(16), 16_000L << 32 | 16_000);

        Assert.False(Texture.TryDecode(file, out _));
    }

    /// <summary>
    /// Decoding runs on a pool thread, so an endless loop fails the test after a minute instead of
    /// blocking it.
    /// </summary>
    [Fact]
    public Task No_change_of_a_byte_makes_the_decoder_hang_or_throw() =>
        Task.Run(DecodeChangedFiles).WaitAsync(TimeSpan.FromMinutes(1));

    static void DecodeChangedFiles()
    {
        // The fixed seed repeats the same changes in each run.
        var random = new Random(1);
        foreach (var whole in new[] { Halves().ToPng(), Halves().ToJpeg() })
            for (var i = 0; i < whole.Length; i++)
            {
                byte[] file = [.. whole];
                file[i] = (byte)random.Next(256);
                // Some changes still leave a readable picture; then the buffer must hold four
                // bytes per pixel.
                if (Texture.TryDecode(file, out var picture))
                    Assert.Equal(picture.Width * picture.Height * 4, picture.Pixels.Length);
            }
    }

    [Fact]
    public void Resizing_averages_what_each_pixel_covers()
    {
        var texture = Texture.Paint(
            4,
            2,
            (x, y) =>
                x >= 2 ? Color.Red
                : y == 0 ? Color.White
                : Color.Black
        );
        texture.Resize(2, 1);
        // The left pixel covers two white and two black ones: 510 / 4 = 127.5, rounded to 128.
        Assert.Equal([128, 128, 128, 255, 255, 0, 0, 255], texture.Pixels);
    }
}
