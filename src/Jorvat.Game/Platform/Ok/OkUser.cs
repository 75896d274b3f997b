namespace Jorvat.Game.Platform;

/// <summary>A user of OK. <paramref name="pic1"/> is the address of his picture.</summary>
public sealed record OkUser(string uid, string firstName, string lastName, string pic1);
