using Jorvat.Engine.Hosting;
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;

namespace Jorvat.Playtest.Weather;

/// <summary>Stands behind one player inside his client, and speaks up when the screen does what he has not asked for.</summary>
static class Witness
{
    /// <summary>Seconds in which the screen still follows a press.</summary>
    const double Response = 1.5;

    static string place = Whereabouts.Loading;
    static double placeSince;
    static MessageBox.Data? box;

    public static Action<string> Complain { get; set; } = _ => { };

    /// <summary>Looks once a frame, and says where the player is.</summary>
    public static string Look()
    {
        string now = Whereabouts.Place;
        if (now != place)
        {
            if (IsPage(place) && IsUntouched && now != Whereabouts.Closed && !SquadFacade.InSquad)
                Complain($"{place} gave way to {now}, though nobody had pressed anything there");
            place = now;
            placeSince = Time.RealPrecise;
        }
        var shown = MessageBox.IsShown ? MessageBox.Instance!.data : null;
        if (shown != null && !ReferenceEquals(shown, box) && shown.text == box?.text)
            Complain($"The same box comes twice: {shown.text}");
        box = shown;
        return now;
    }

    /// <summary>The main menu makes way for what has waited for it.</summary>
    static bool IsPage(string place) => place is not GUIPager.MainMenu && !place.StartsWith('(');

    static bool IsUntouched => Steps.LastInputAt < placeSince && Time.RealPrecise - placeSince > Response;
}
