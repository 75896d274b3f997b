namespace Jorvat.Spares.Foundation;

/// <summary>Converts between colours and their hexadecimal texts.</summary>
public static class HexToColor
{
    /// <summary>RRGGBB; the alpha is not written.</summary>
    public static string colorToHex(Color color) => color.ToHex()[..6];

    /// <summary>Reads RRGGBB or RRGGBBAA, with or without "#" or "0x".</summary>
    public static Color hexToColor(string text)
    {
        var digits = text.Replace("0x", "").Replace("#", "");
        var bytes = Convert.FromHexString(digits.Length == 8 ? digits : $"{digits[..6]}FF");
        return Color.FromBytes(bytes[0], bytes[1], bytes[2], bytes[3]);
    }
}
