namespace Jorvat.Game.SocialNetworks;

/// <summary>One item of a web platform's catalogue.</summary>
public sealed record SocialGoods(string id, string name, SocialPrice price);
