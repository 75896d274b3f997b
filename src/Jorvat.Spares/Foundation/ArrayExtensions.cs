namespace Jorvat.Spares.Foundation;

/// <summary>Cuts arrays.</summary>
public static class ArrayExtensions
{
    /// <summary>Gives the elements from <paramref name="start"/> on, or null when there are none.</summary>
    public static void Trim<T>(this T[] array, int start, out T[]? rest) =>
        rest = start < array.Length ? array[start..] : null;
}
