using Jorvat.Game.Backend;

namespace Jorvat.Game.Data;

// Answers can overtake each other. The backend numbers the states of a player, and a late answer restores no old one.
public static partial class ProfileInfo
{
    const string RevisionKey = "Revision";
    const string FlashSaleKey = "FlashSale";

    /// <summary>The state that each key was last taken from, where that is newer than the last whole profile.</summary>
    static readonly Dictionary<string, long> revisions = [];
    static long wholeRevision;

    static long NewestRevision => revisions.Values.Append(wholeRevision).Max();

    /// <summary>Whether the backend has a newer state than any that was told here.</summary>
    public static bool IsOlderThan(long revision) => NewestRevision < revision;

    /// <summary>A newer answer has brought a part of this document already.</summary>
    static bool IsOvertaken(object? profile) =>
        new JsonPrefs(profile).ValueLong($"data/{RevisionKey}") is > 0 and var revision
        && Revisions.IsOvertaken(revision, NewestRevision);

    static void NoteWhole(JsonPrefs document)
    {
        revisions.Clear();
        wholeRevision = document.ValueLong(RevisionKey);
    }

    /// <summary>What no newer answer has brought already.</summary>
    static Dictionary<string, object?> TakeNewest(Dictionary<string, object?> changes)
    {
        var revision = new JsonPrefs(changes).ValueLong(RevisionKey);
        if (revision == 0)
            return changes;
        // Changes that are silent about a sale end it, so each of them speaks of it.
        var isSaleNews = IsNews(FlashSaleKey);
        var newest = changes.Where(change => IsNews(change.Key)).ToDictionary();
        if (!isSaleNews)
            newest[FlashSaleKey] = flashSale;
        return newest;

        bool IsNews(string key)
        {
            if (Revisions.IsOvertaken(revision, Math.Max(wholeRevision, revisions.GetValueOrDefault(key))))
                return false;
            revisions[key] = revision;
            return true;
        }
    }
}
