namespace Jorvat.Server.Tuning;

/// <summary>The newest version of the game, of which older ones are told. The version "0" means none. All hear of the store page.</summary>
sealed record Release(string Version = "0", int Important = 0, string Market = "")
{
    public Release NoticeFor(string clientVersion) =>
        clientVersion == Version || (Number(Version) is { } newest && Number(clientVersion) >= newest)
            ? new Release(Market: Market)
            : this;

    /// <summary>Padded, so that "2" and "2.0.0" are the same.</summary>
    static Version? Number(string text) =>
        System.Version.TryParse(string.Join('.', $"{text}.0.0.0".Split('.')[..4]), out var number) ? number : null;
}
