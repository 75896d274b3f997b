namespace Jorvat.Spares.Foundation;

/// <summary>The level and the upright direction of a vector; zero where it has none.</summary>
public static class Vector3Extensions
{
    public static Vector3 GetHorizontalIdentity(this Vector3 v) => (v with { Y = 0 }).Normalized();

    public static Vector3 GetVerticalIdentity(this Vector3 v) => new Vector3(0, v.Y, 0).Normalized();
}
