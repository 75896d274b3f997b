using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Backend;

// One batch is in flight at a time. A failed one goes again with the same event ids, which the backend counts once.
public sealed partial class BattleServer
{
    const int sendEventsSeconds = 20;
    const int sendEventsRetrySeconds = 2;
    const int sendEventsRetryCount = 3;

    /// <summary>A game that is killed loses no more than this of the distance, hits and damage that quests count.</summary>
    const float StoreSeconds = 5;

    float untilStored;

    Request? batchInFlight;

    // Seconds until the next batch may leave.
    double m_canSendEvents;
    int m_sendEventsRetryCount;

    // The failure over which the player is asked whether to go on trying, and the box that asks.
    Response? undecided;
    MessageBox? asking;

    internal static Request CreateBatch(int battleId, IEnumerable<string> events)
    {
        var request = Manager.Instance.CreateRequest("/battle/events");
        request.Form.Add("timestamp", (long)GameData.CurrentTimeStamp).Add("battleId", battleId);
        foreach (var json in events)
            request.Form.Add("events[]", json);
        return request;
    }

    protected override void OnFrame()
    {
        if (battleId <= 0)
            return;
        if (undecided is not null)
        {
            AskToRetry(undecided);
            return;
        }
        controllers.Use(InputMapping.LastActiveKind, Time.Real);
        m_canSendEvents -= Time.UnscaledDelta;
        untilStored -= Time.UnscaledDelta;
        if (untilStored < 0)
            StoreQueue();
        if (m_canSendEvents < 0 && batchInFlight == null && events.Count > 0 && GameData.InBattle)
            SendBatch();
    }

    void SendBatch()
    {
        var count = events.Count;
        var holdsEnd = IsWaitingForBattleEnd;
        var request = batchInFlight = CreateBatch(battleId, events);
        Manager.StartAsyncRequest(request, OnAnswer, OnAnswer);

        void OnAnswer(Response response)
        {
            // The answer to a battle that is over must not touch the next one's queue.
            if (batchInFlight != request)
                return;
            batchInFlight = null;
            if (response.HaveErrors)
                HandleBattleEventSendingError(holdsEnd, response);
            else
                OnDelivered(count, holdsEnd, response);
        }
    }

    void OnDelivered(int count, bool heldEnd, Response response)
    {
        if (!IsWaitingForBattleEnd)
            m_canSendEvents = sendEventsSeconds;
        events.RemoveRange(0, heldEnd ? events.Count : count);
        StoreQueue();
        TakeQuest(response.Prefs);
        if (heldEnd)
            SettleEnd(response);
    }

    void HandleBattleEventSendingError(bool heldEnd, Response response)
    {
        if (response.ServerError is Error.BATTLE_NOT_FOUND or Error.BATTLE_CLOSED)
        {
            CloseBattle();
            UnsentEvents.Forget();
            SignalManager.Bus.TryFire(new SignalResponseBattleClosed());
            DT.LogError("Battle ended. Server error: {0}", response.ServerError);
        }
        else if (heldEnd && --m_sendEventsRetryCount < 0)
            OnRetriesSpent(response);
        else if (heldEnd || !IsWaitingForBattleEnd)
            m_canSendEvents = sendEventsRetrySeconds;
    }

    /// <summary>The battle's pay hangs on its end, so after an outage only the player may give it up.</summary>
    void OnRetriesSpent(Response response)
    {
        if (response.IsUnanswered)
            undecided = response;
        else
            SettleEnd(response);
    }

    /// <summary>A box ends with its scene, and the question is then put in the next one.</summary>
    void AskToRetry(Response failure)
    {
        if (MessageBox.Instance is not { } box || ReferenceEquals(box, asking))
            return;
        asking = box;
        var hadSplash = KorvixSplashScreen.IsShowed;
        MessageBox.Show(MessageBox.Type.Question, Localizer.GetText("RetryBattleEndQuestion"), Decide);

        void Decide(MessageBox.Answer answer)
        {
            undecided = null;
            asking = null;
            m_sendEventsRetryCount = sendEventsRetryCount;
            if (hadSplash)
                KorvixSplashScreen.SetActive(true);
            if (answer == MessageBox.Answer.No)
                SettleEnd(failure);
        }
    }

    void TakeQuest(JsonPrefs answer)
    {
        if (
            answer.Value(answer.Contains("quest/current") ? "quest/current" : "quest")
            is not Dictionary<string, object?> incoming
        )
            return;
        // With every quest done the backend still sends the summary, which is no quest.
        if (!incoming.ContainsKey("id"))
            return;
        try
        {
            CheckQuestUpdate(Quest.CreateFromDictionary(incoming));
        }
        catch (Exception e)
        {
            DT.LogError("Can't update quest: {0}\n{1}", e.Message, answer.Value("quest").ToJsonString());
        }
    }

    /// <summary>Once in a battle, whether the HUD or the backend is the first to see the quest done.</summary>
    public void AnnounceCompleted(Quest done)
    {
        if (isQuestAnnounced)
            return;
        isQuestAnnounced = true;
        Dispatcher.Send(EventId.QuestCompleted, done.type);
    }

    void CheckQuestUpdate(Quest incoming)
    {
        var held = quest ?? throw new InvalidOperationException("No quest is held for this battle.");
        // Mileage is measured by the client, which is always ahead of the backend.
        if (
            incoming.type == Quest.Type.Mileage
            || (incoming.progress, incoming.isComplete) == (held.progress, held.isComplete)
        )
            return;
        quest = incoming;
        Dispatcher.Send(EventId.BattleQuestUpdated, new EventInfo_SimpleEvent());
        if (incoming.isComplete && !held.isComplete)
            AnnounceCompleted(incoming);
    }
}
