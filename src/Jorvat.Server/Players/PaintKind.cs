namespace Jorvat.Server.Players;

/// <summary>The two kinds of paint, which are rented and fitted by the same rules.</summary>
enum PaintKind
{
    Camouflage,
    Decal,
}
