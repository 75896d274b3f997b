using System.Text.Json;

namespace Jorvat.Game.Controls;

/// <summary>The stored place and size of one control.</summary>
public sealed class TransformClass
{
    public Vector3 localPosition;
    public Vector3 localScale;
    public bool isSet;

    /// <summary>Writes fields, and the axes of vectors in lower case.</summary>
    internal static JsonSerializerOptions Format { get; } =
        new() { IncludeFields = true, PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    /// <summary>Null when the text is absent or damaged, or holds a size that the editor never gives.</summary>
    public static TransformClass? FromJson(string text) =>
        Read<TransformClass>(text) is { } record
        && record.localPosition.IsFinite()
        && record.localScale.IsFinite()
        && IsSize(record.localScale.X)
        && IsSize(record.localScale.Y)
            ? record
            : null;

    public string ToJson() => JsonSerializer.Serialize(this, Format);

    internal static T? Read<T>(string text)
        where T : class
    {
        try
        {
            return text == "" ? null : JsonSerializer.Deserialize<T>(text, Format);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    static bool IsSize(float scale) =>
        scale is >= BattleInterfaceSetting.MIN_SIZE and <= BattleInterfaceSetting.MAX_SIZE;
}
