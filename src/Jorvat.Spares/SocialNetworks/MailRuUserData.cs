/*
 * Holds the player's identity for the game centre and, after a purchase, saves the profile to the
 * server repeatedly at growing intervals. SetCyclicVariables must run first, since with counts of
 * zero the routine ends without saving. OnSuccessPurchase makes the routine and shows a box, and
 * the answer to the box starts it. Going to battle, a VIP purchase or opening the chat page stops
 * it. The polling field holds the current routine, and starting, stopping and finishing all go by
 * it.
 */
using Jorvat.Game.Chat;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Spares.SocialNetworks;

/// <summary>The player's identity in the game centre of My World, and the polling for what he has bought there.</summary>
public sealed class MailRuUserData : Component, IMailRuData
{
    public string appId = "";
    public string userName = "";
    public string userId = "";
    public string token = "";
    public string locale = "ru-RU";
    public string currency = "RUB";

    /// <summary>Made at the purchase, and started when the player has answered the box.</summary>
    IEnumerator? polling;

    public string AppID => appId;
    public string UserName => Expected(userName, "personalName");
    public string UserID => Expected(userId, "userId");
    public string Token => token;
    public string Locale => locale;
    public string Currency => currency;

    public int CountOfCycles { get; private set; }
    public int CountOfTryInCycle { get; private set; }

    /// <summary>Seconds before each save of the first cycle.</summary>
    public float WaitingTimeInCycle { get; private set; }

    /// <summary>By how much the wait grows from one cycle to the next.</summary>
    public float MultipleRatio { get; private set; }

    public void SetCyclicVariables(JsonPrefs jsonPrefs)
    {
        CountOfCycles = jsonPrefs.ValueInt("countOfCycles", 3);
        CountOfTryInCycle = jsonPrefs.ValueInt("countOfTryInCycle", 6);
        WaitingTimeInCycle = jsonPrefs.ValueFloat("waitingTimeInCycle", 6);
        MultipleRatio = jsonPrefs.ValueFloat("multipleRatio", 1.5f);
    }

    public void OnSuccessPurchase()
    {
        StopRepeatableRequestToServer();
        // The local copy lets the box's callback tell whether its own routine is still the current
        // one.
        var pending = polling = FromServerRepeat_Routine();
        MessageBox.Show(
            MessageBox.Type.Info,
            Localizer.GetText("battleChatCommand_5"),
            () =>
            {
                // While the box was open, a stop may have cleared the field or a second purchase
                // replaced it; the old routine then must not start.
                if (polling == pending)
                    RoutineHelper.Start(pending);
            }
        );
    }

    protected override void OnStarted()
    {
        this.Listen(EventId.WentToBattle, StopRepeatableRequestToServer);
        this.Listen(EventId.VipAccountPurchased, StopRepeatableRequestToServer);
        this.Listen(EventId.PageChanged, OnPageChanged);
    }

    /// <summary>
    /// Only reports an empty value; the caller still receives it.
    /// </summary>
    static string Expected(string value, string name)
    {
        if (value == "")
            Log.Error($"[MailRu] {name} is empty!");
        return value;
    }

    IEnumerator FromServerRepeat_Routine()
    {
        for (var cycle = 0; cycle < CountOfCycles; cycle++)
        for (var tries = 0; tries < CountOfTryInCycle; tries++)
        {
            // With the default settings the three cycles wait 6, 9 and 13.5 seconds before each of
            // their six saves, so 18 saves take about 171 seconds.
            yield return Wait.Seconds(WaitingTimeInCycle * MathF.Pow(MultipleRatio, cycle));
            ProfileInfo.SaveToServer();
        }
        // Clearing the field keeps a later stop from acting on a routine that has ended.
        polling = null;
    }

    void OnPageChanged()
    {
        if (GUIPager.ActivePageName == ChatManager.PageName)
            StopRepeatableRequestToServer();
    }

    void StopRepeatableRequestToServer()
    {
        if (polling is not null)
            RoutineHelper.Stop(polling);
        polling = null;
    }
}
