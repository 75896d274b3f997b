/*
 * Hashes a uid into bytes that decide which squares are inked, picks the ink by the uid itself,
 * and encodes the pixels as a PNG, so the same uid gives the same picture and none need be stored.
 */
using StbImageWriteSharp;

namespace Jorvat.Server.Practice;

/// <summary>Draws a user's picture: a mirrored pattern of squares, whose shape and colour follow from his uid.</summary>
static class PatternAvatar
{
    const int Side = 50;
    const int Cells = 5;
    const int Cell = 8;
    /// <summary>
    /// (50 - 5 * 8) / 2 = 5 pixels on each side.
    /// </summary>
    const int Rim = (Side - Cells * Cell) / 2;

    static readonly byte[] Ground = [0x22, 0x30, 0x40];
    static readonly byte[][] Inks =
    [
        [0xFF, 0xCD, 0x68],
        [0x8C, 0xD0, 0x74],
        [0x60, 0xB0, 0xD8],
        [0xF0, 0x7C, 0x54],
        [0xC0, 0x9A, 0xF0],
        [0x62, 0xD6, 0xC4],
    ];

    /// <summary>A PNG file.</summary>
    public static byte[] Draw(int uid)
    {
        var bits = System.Security.Cryptography.SHA256.HashData(BitConverter.GetBytes(uid));
        // Uid 1001 takes ink 1001 % 6 = 5. A negative uid would give an index outside the table.
        var ink = Inks[uid % Inks.Length];
        var pixels = Enumerable
            .Range(0, Side * Side)
            .SelectMany(at => IsInked(bits, at % Side - Rim, at / Side - Rim) ? ink : Ground);
        using var file = new MemoryStream();
        new ImageWriter().WritePng(pixels.ToArray(), Side, Side, ColorComponents.RedGreenBlue, file);
        return file.ToArray();
    }

    /// <summary>
    /// The range is checked first because -5 / 8 is 0, which would draw the rim as part of the
    /// first cell. Columns 0 to 4 read as 0, 1, 2, 1, 0, which mirrors the pattern and keeps the
    /// index at 14 or less, within the hash's 32 bytes.
    /// </summary>
    static bool IsInked(byte[] bits, int x, int y) =>
        x is >= 0 and < Cells * Cell
        && y is >= 0 and < Cells * Cell
        && bits[Math.Min(x / Cell, Cells - 1 - x / Cell) * Cells + y / Cell] % 5 < 3;
}
