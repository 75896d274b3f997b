namespace Jorvat.Server.Tuning;

/// <summary>The contents of a kit or gift; 0 is none. Paint goes on the kit's vehicle, or else on the current one.</summary>
sealed record Goods(
    int Gold = 0,
    int Silver = 0,
    int VipDays = 0,
    int Vehicle = 0,
    int Camouflage = 0,
    int Decal = 0,
    int PaintDays = 30
);
