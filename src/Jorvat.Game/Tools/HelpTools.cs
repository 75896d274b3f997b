namespace Jorvat.Game.Tools;

/// <summary>Shared operations for angles, stick curves, enumerations, labels and the catalogue's import.</summary>
public static partial class HelpTools
{
    public static bool Approximately(float a, float b, float tolerance = 1e-6f) => MathF.Abs(a - b) < tolerance;

    /// <summary>Holds an angle between two others, measuring the short way round.</summary>
    public static float ClampAngle(float value, float min, float max) =>
        Maths.AngleDifference(value, min) > 0 ? min
        : Maths.AngleDifference(value, max) < 0 ? max
        : value;

    /// <summary>Below a sensitivity of 0.5 small deflections are softened, above it they are sharpened.</summary>
    public static float ApplySensitivity(float value, float sensitivity)
    {
        if (Approximately(sensitivity, 0.5f))
            return value;
        var blend = MathF.Abs(1 - 2 * sensitivity);
        var curved =
            sensitivity < 0.5f ? value * value * value : Maths.Sign(value) * (float)PowerA(MathF.Abs(value), 1f / 3);
        return (1 - blend) * value + blend * curved;
    }

    /// <summary>A power within a few per cent: the bits of a double are close to its logarithm.</summary>
    public static double PowerA(double a, double b)
    {
        const long BitsNearOne = 1072632447L << 32;
        return BitConverter.Int64BitsToDouble(
            (long)((BitConverter.DoubleToInt64Bits(a) - BitsNearOne) * b + BitsNearOne)
        );
    }

    /// <summary>The inline code that colours the rest of a label's text, such as "^CFF0000FF".</summary>
    public static string ToUIColorFormatString(this Color color, string toolkitFormatStringPrefix = "^C") =>
        $"{toolkitFormatStringPrefix}{(int)(color.R * 255):X2}{(int)(color.G * 255):X2}{(int)(color.B * 255):X2}{(int)(color.A * 255):X2}";

    /// <summary>Accepts only the names of members, never numbers.</summary>
    public static bool TryParseToEnum<T>(
        string? text,
        out T value,
        T defaultValue,
        bool showWarning = true,
        bool ignoreCase = true
    )
        where T : struct, Enum
    {
        var isName = Enum.GetNames<T>()
            .Contains(text, ignoreCase ? StringComparer.OrdinalIgnoreCase : StringComparer.Ordinal);
        value = isName ? Enum.Parse<T>(text!, ignoreCase) : defaultValue;
        if (!isName && showWarning)
            DT.LogError("Can't parse value {0} to enum of type {1}", text, typeof(T).Name);
        return isName;
    }

    /// <summary>A text that names no member silently gives the first one.</summary>
    public static bool TryParseToEnum<T>(string? text, out T value, bool ignoreCase = true)
        where T : struct, Enum =>
        TryParseToEnum(text, out value, Enum.GetValues<T>()[0], showWarning: false, ignoreCase);
}
