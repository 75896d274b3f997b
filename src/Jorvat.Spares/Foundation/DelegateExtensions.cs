namespace Jorvat.Spares.Foundation;

/// <summary>Names the method behind a delegate.</summary>
public static class DelegateExtensions
{
    public static string GetMethodName(this Action action) => action.Method.Name;
}
