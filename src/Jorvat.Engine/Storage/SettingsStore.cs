using System.Globalization;
using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Storage;

/// <summary>
/// Small values that survive a restart. Changes reach the disk within a second, or at once with <see cref="Save"/>.
/// Reading a key as another type than it was set with gives the fallback.
/// </summary>
public static class SettingsStore
{
    const double SaveInterval = 1;
    const char IntMark = 'i',
        FloatMark = 'f',
        TextMark = 's';

    static Dictionary<string, string> values = [];
    static SettingsFile? file;
    static bool changed;
    static double savedAt = double.NegativeInfinity;

    public static bool Has(string key) => values.ContainsKey(key);

    public static int GetInt(string key, int fallback = 0) => IntIn(values, key, fallback);

    /// <summary>Reads from a folder whose game may be running, and leaves it as it is.</summary>
    public static int PeekInt(string folder, string key, int fallback = 0) =>
        IntIn(FileIn(folder).Peek(), key, fallback);

    public static float GetFloat(string key, float fallback = 0) =>
        float.TryParse(Read(values, key, FloatMark), CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static bool GetBool(string key, bool fallback = false) => GetInt(key, fallback ? 1 : 0) != 0;

    public static string GetText(string key, string fallback = "") =>
        values.GetValueOrDefault(key) is [TextMark, .. var text] ? text : fallback;

    public static void SetInt(string key, int value) =>
        Set(key, IntMark + value.ToString(CultureInfo.InvariantCulture));

    public static void SetFloat(string key, float value) =>
        Set(key, FloatMark + value.ToString(CultureInfo.InvariantCulture));

    public static void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);

    public static void SetText(string key, string value) => Set(key, TextMark + value);

    public static void Delete(string key) => changed |= values.Remove(key);

    /// <summary>A disk that refuses is logged, and the changes are kept for the next try.</summary>
    public static void Save()
    {
        if (!changed || file is null)
            return;
        savedAt = Time.RealPrecise;
        changed = !file.TryWrite(values);
    }

    internal static void Open(string folder)
    {
        file = FileIn(folder);
        values = file.Read();
    }

    internal static void SaveIfDue()
    {
        if (changed && Time.RealPrecise - savedAt >= SaveInterval)
            Save();
    }

    static SettingsFile FileIn(string folder) => new(Path.Combine(folder, "settings.json"));

    static int IntIn(Dictionary<string, string> values, string key, int fallback) =>
        int.TryParse(Read(values, key, IntMark), CultureInfo.InvariantCulture, out var value) ? value : fallback;

    static ReadOnlySpan<char> Read(Dictionary<string, string> values, string key, char mark) =>
        values.TryGetValue(key, out var stored) && stored.StartsWith(mark) ? stored.AsSpan(1) : default;

    static void Set(string key, string stored)
    {
        changed |= values.GetValueOrDefault(key) != stored;
        values[key] = stored;
    }
}
