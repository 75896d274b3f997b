using Jorvat.Game.Data;

namespace Jorvat.Spares.Data;

/// <summary>Other forms of the time and of the edition, and the id that a developer may force on a player.</summary>
public static class GameDataExtensions
{
    extension(GameData)
    {
        public static DateTime CurrentDateTime => GameData.UnixTimeStampToDateTime(GameData.CurrentTimeStamp);
        public static DateTime CorrectedDateTime =>
            GameData.UnixTimeStampToDateTime(GameData.CorrectedCurrentTimeStamp);

        public static Interface GameToInterface(Game.Game game) =>
            Enum.Parse<Interface>(GameData.ClearGameFlags(game).ToString());

        public static Game.Game InterfaceToGame(Interface skin) => Enum.Parse<Game.Game>(skin.ToString());

        public static string? GetForcedGUID() => GameData.instance?.forcedGUID is { Length: > 0 } id ? id : null;
    }
}
