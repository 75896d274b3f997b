using Jorvat.Server.Wire;

namespace Jorvat.Server.Players;

/// <summary>A player's vehicle with its modules and paint, in the form that the client reads.</summary>
public sealed class OwnedVehicle
{
    public required int TankId { get; init; }
    public ModuleKind AwaitedModule { get; set; }

    /// <summary>Seconds since 1971.</summary>
    public double ModuleReadyTime { get; set; }
    public int CamouflageId { get; set; }
    public int DecalId { get; set; }
    public int BattlesCount { get; set; }
    public List<Rent> OwnedCamouflages { get; init; } = [];
    public List<Rent> OwnedDecals { get; init; } = [];
    public Dictionary<ModuleKind, int> ModuleLevels { get; init; } =
        Enum.GetValues<ModuleKind>().Where(kind => kind != ModuleKind.None).ToDictionary(kind => kind, _ => 0);

    internal void CompleteDelivery()
    {
        if (AwaitedModule != ModuleKind.None)
            ModuleLevels[AwaitedModule]++;
        AwaitedModule = ModuleKind.None;
        ModuleReadyTime = 0;
    }

    internal bool Holds(PaintKind kind, int id) => Rents(kind).Exists(rent => rent.Id == id);

    internal void Fit(PaintKind kind, int id)
    {
        if (kind == PaintKind.Camouflage)
            CamouflageId = id;
        else
            DecalId = id;
    }

    /// <summary>Adds the hours to a running rent, or starts one, and fits the paint.</summary>
    internal void Lend(PaintKind kind, int id, double hours, Moment now)
    {
        var from = Rents(kind).Find(rent => rent.Id == id)?.DeathTime ?? now.Stamp;
        Rents(kind).RemoveAll(rent => rent.Id == id);
        Rents(kind).Add(new Rent(id, hours, from + hours * 3600));
        Fit(kind, id);
    }

    /// <summary>Installs a module that has arrived and takes away the paint whose rent has ended.</summary>
    internal void CatchUp(Moment now)
    {
        if (now.Stamp >= ModuleReadyTime)
            CompleteDelivery();
        CamouflageId = Expire(OwnedCamouflages, CamouflageId, now);
        DecalId = Expire(OwnedDecals, DecalId, now);
    }

    List<Rent> Rents(PaintKind kind) => kind == PaintKind.Camouflage ? OwnedCamouflages : OwnedDecals;

    static int Expire(List<Rent> rents, int fitted, Moment now)
    {
        var ended = rents.RemoveAll(rent => rent.DeathTime < now.Stamp);
        return ended == 0 || rents.Exists(rent => rent.Id == fitted) ? fitted : rents.FirstOrDefault()?.Id ?? 0;
    }
}
