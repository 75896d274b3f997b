namespace Jorvat.Game.Signals;

/// <summary>An advert has ended.</summary>
public sealed record AdvertisementResultSignal(string AdsType, string Result);

/// <summary>The hangar shows another page.</summary>
public sealed record PageChangedSignal(string? PrevPage, string CurPage);

/// <summary>The player has answered the prompt to rate the game.</summary>
public sealed record RateGameClickedSignal(bool GameRated);

/// <summary>The player has clicked a server's button.</summary>
public sealed record ServerChoosedSignal;

/// <summary>A post was shared on a social network.</summary>
public sealed record SocialPostSharedSignal(string PostCategory);
