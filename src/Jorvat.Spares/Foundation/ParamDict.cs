namespace Jorvat.Spares.Foundation;

/// <summary>Named values that can be added in a chain.</summary>
public sealed class ParamDict : Dictionary<string, object?>
{
    public ParamDict Add(string key, object? value, bool overrideValue)
    {
        if (!TryAdd(key, value) && overrideValue)
            this[key] = value;
        return this;
    }

    public object? GetValue(string key) => this.GetValueOrDefault(key);
}
