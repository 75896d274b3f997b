using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Backend;

/// <summary>Ends the game when nothing has been heard for ten minutes, neither from the backend nor from the player.</summary>
public sealed class TokenExpireResponse : Component
{
    const float TIME_TO_AFK = 600;
    const float QueueCheckInterval = 1;

    protected override void OnCreated() => this.Listen(EventId.ServerResponse, OnServerResponse);

    void OnServerResponse(EventId id, EventInfo? info)
    {
        CancelAllCalls();
        CallLater(TIME_TO_AFK, Judge);
    }

    /// <summary>Behind another box this one would greet a player who has just come back and closed the other.</summary>
    void Judge()
    {
        var patience = TIME_TO_AFK - (float)InputQueue.IdleTime;
        if (patience > 0)
            CallLater(patience, Judge);
        else if (MessageBox.IsShown)
            CallLater(QueueCheckInterval, Judge);
        else
            MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("lblAFK"), Leave);
    }

    static void Leave()
    {
        Dispatcher.Send(EventId.ReloadGame, new EventInfo_SimpleEvent());
        HangarController.IsHangarReloadRequired = true;
        GameData.QuitGame();
    }
}
