namespace Jorvat.Server.Scores;

/// <summary>The score of a player, bot or clan on a board.</summary>
sealed record Standing(long Entrant, long Score)
{
    public int Id => (int)Entrant;

    /// <summary>What a board is sorted by. Of equal scores the lower id is ahead, so no place is shared.</summary>
    public long Merit => (Score << 32) - Entrant;
}
