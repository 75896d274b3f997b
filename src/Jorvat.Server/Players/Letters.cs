namespace Jorvat.Server.Players;

/// <summary>What the names of players and clans are written in.</summary>
static class Letters
{
    /// <summary>A character class: letters and digits, less the Hangul fillers, which count as letters and show nothing.</summary>
    public const string Visible = @"[\p{L}\p{Nd}-[\u115F\u1160\u3164\uFFA0]]";
}
