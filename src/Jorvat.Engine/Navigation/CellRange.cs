namespace Jorvat.Engine.Navigation;

/// <summary>A rectangle of cells. <see cref="X1"/> and <see cref="Z1"/> lie just outside it.</summary>
readonly record struct CellRange(int X0, int Z0, int X1, int Z1)
{
    const float Inset = 0.01f;

    /// <summary>The nearest point inside, in cells.</summary>
    public Vector2 Clamp(Vector2 point) =>
        Vector2.ClampNative(point, new Vector2(X0 + Inset, Z0 + Inset), new Vector2(X1 - Inset, Z1 - Inset));
}
