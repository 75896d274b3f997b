using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Scores;

namespace Jorvat.Game.Ui;

/// <summary>The scene's modal box. Messages wait in a queue and are shown one at a time.</summary>
public sealed class MessageBox : Component
{
    public enum Type
    {
        Question,
        Info,

        /// <summary>Has no button: only <see cref="HideHardMessage"/> closes it.</summary>
        Hard,

        /// <summary>Its button quits the game.</summary>
        Critical,
    }

    public enum Answer
    {
        Uncertain,
        No,
        Yes,
    }

    public sealed record Data(Type type, string text, Action<Answer>? answerCallback = null, int serverMessageId = -1)
    {
        public Data(Type type, string text, Action callback, int serverMessageId = -1)
            : this(type, text, answerCallback: null, serverMessageId) => this.callback = callback;

        /// <summary>Runs however the box is closed.</summary>
        public Action? callback { get; }

        /// <summary>Once this is false, the message goes away by itself.</summary>
        public Func<bool>? isStillTrue { get; init; }
    }

    public required Label textMesh;
    public required SceneObject okButton;
    public required SceneObject question;
    public required SceneObject wrapper;

    readonly Queue<Data> queue = [];
    bool wasShown;
    int answeredInFrame;
    bool wasBlackAlphaLayerEnabled;
    string? pageOverMessageBoxStartShow;

    public static MessageBox? Instance => Sole<MessageBox>.Instance;
    public static bool IsShown => Instance != null && Instance.wrapper.IsActive;

    /// <summary>Whether the Back key is pressed for a box. One that it has just closed has gone already.</summary>
    public static bool TakesBack => IsShown || Instance?.answeredInFrame == Time.FrameCount;

    /// <summary>The message on screen.</summary>
    public Data? data => queue.TryPeek(out var head) ? head : null;

    public static void Show(Type type, string text, Action<Answer>? answerCallback = null, int serverMessageId = -1) =>
        Show(new Data(type, text, answerCallback, serverMessageId));

    public static void Show(Type type, string text, Action callback, int serverMessageId = -1) =>
        Show(new Data(type, text, callback, serverMessageId));

    public static void Show(Data? message)
    {
        if (Instance == null || message is null)
        {
            Log.Error($"Cant't show MessageBox! instance = {Presence(Instance)}, _data = {Presence(message)}");
            return;
        }
        Instance.queue.Enqueue(message);
        Instance.ShowNext();

        static string Presence(object? thing) => thing is null ? "NULL" : "Exists";
    }

    public static void HideHardMessage()
    {
        if (Instance?.data?.type == Type.Hard)
            Instance.Close(answer: null);
    }

    public void OnButtonPushed(UiItem item)
    {
        if (data?.type == Type.Critical)
            GameData.QuitGame();
        else
            Close(item.SceneObject.Name == "btnYes" ? Answer.Yes : Answer.No);
    }

    protected override void OnCreated()
    {
        Sole<MessageBox>.Instance = this;
        SetActive(false);
    }

    /// <summary>The Back key answers No, or OK. Late, so that the hangar or the battle's result leaves the press to the box.</summary>
    protected override void OnLateFrame()
    {
        // The box that this press has just opened stays, and so does one under an advert.
        if (
            wasShown
            && data is { type: Type.Question or Type.Info }
            && (HangarController.Instance != null || StatTable.State == StatTable.TableState.BattleEnd)
            && Input.GetButtonDown(ActionNames.Back)
        )
        {
            answeredInFrame = Time.FrameCount;
            Close(Answer.No);
        }
        wasShown = wrapper.IsActive && !AdvertScreen.IsShown;
    }

    protected override void OnFrame()
    {
        if (IsOutdated(data))
            Close(answer: null);
    }

    static bool IsOutdated(Data? message) => message?.isStillTrue?.Invoke() == false;

    void Close(Answer? answer)
    {
        // It leaves the queue first, because its callbacks may show further boxes.
        if (!queue.TryDequeue(out var closed))
            return;
        SetActive(false);
        if (closed.callback is not null)
            Log.Guard(closed.callback, this);
        if (answer is { } given)
            Log.Guard(closed.answerCallback, given);
        ShowNext();
        ScoresController.Instance?.SetActive(true);
    }

    void ShowNext()
    {
        if (wrapper.IsActive)
            return;
        while (IsOutdated(data))
            queue.Dequeue();
        if (data is not { } message)
            return;
        SetActive(true);
        textMesh.Text = message.text;
        okButton.IsActive = message.type is Type.Info or Type.Critical;
        question.IsActive = message.type is Type.Question;
        if (KorvixSplashScreen.Instance != null)
            KorvixSplashScreen.SetActive(false, false);
    }

    void SetActive(bool visible)
    {
        wrapper.IsActive = visible;
        Dispatcher.Send(EventId.MessageBoxChangeVisibility, visible);
        if (GUIPager.Instance?.blackAlphaLayer is not { } dimming)
            return;
        if (visible)
        {
            wasBlackAlphaLayerEnabled = dimming.IsActive;
            pageOverMessageBoxStartShow = GUIPager.ActivePageName;
        }
        else
            dimming.IsActive = wasBlackAlphaLayerEnabled && pageOverMessageBoxStartShow == GUIPager.ActivePageName;
    }
}
