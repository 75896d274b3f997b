namespace Jorvat.Game.Data;

/// <summary>Expiry of rented camouflages and decals.</summary>
public static class PurchasedPatternExtension
{
    /// <summary>
    /// When the fitted rent (or the first, if none is fitted) has ended, removes all that have ended and answers true.
    /// </summary>
    /// <param name="nextId">What to fit now; 0 when nothing is left.</param>
    public static bool TryToTakeAwayById<T>(this List<T> rents, int fittedId, out int nextId)
        where T : PurchasedPattern
    {
        var target = rents.Find(rent => rent.id == fittedId) ?? rents.FirstOrDefault();
        if (target == null || !target.IsDead())
        {
            nextId = target?.id ?? 0;
            return false;
        }
        rents.RemoveAll(rent => rent.IsDead());
        nextId = rents.FirstOrDefault()?.id ?? 0;
        return true;
    }
}
