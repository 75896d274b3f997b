using Jorvat.Game.Data;

namespace Jorvat.Scenes.Hangar;

/// <summary>The room of a hangar scene with its light. The vehicle stands at the origin; the camera has 16 m all round.</summary>
public static class BakedHall
{
    public static readonly string[] SceneNames =
    [
        "Hangar_Jorvat_Standart",
        "Hangar_Jorvat_Premium",
        "Hangar_Jorvat_Standart_ny",
        "Hangar_Jorvat_Premium_ny",
    ];

    public static SceneObject Build(string sceneName)
    {
        var bundle = Bundle.Open($"jorvat/{sceneName.ToLowerInvariant()}");
        var hall = bundle.Load<Model>("Hall").Build();
        // The settings look for it under this name, whatever the season.
        hall.Name = sceneName.Replace(GameData.NEW_YEAR_SUFFIX, "");
        return hall.With(new Sky { Lighting = bundle.Load<Lighting>("Lighting") });
    }
}
