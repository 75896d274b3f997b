// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Ui.Dialogs;

/// <summary>The scene's modal box. Messages wait in a queue and are shown one at a time.</summary>
public sealed class MessageBox : Component
{
    public enum Type
    {
        Question,
        Info,
        Hard,
        Critical,
    }

    public enum Answer
    {
        Uncertain,
        No,
        Yes,
    }

    public sealed record Data(Type type, string text, Action<Answer>? answerCallback = null, int serverMessageId = -1);

    public required Label textMesh;
    public required SceneObject okButton;
    public required SceneObject question;
    public required SceneObject wrapper;

    readonly Queue<Data> queue = [];

    public static MessageBox? Instance { get; private set; }
    public static bool IsShown => Instance != null && Instance.wrapper.IsActive;

    /// <summary>The message on screen.</summary>
    public Data? data => queue.TryPeek(out var head) ? head : null;

    public static void Show(Type type, string text, Action<Answer>? answerCallback = null, int serverMessageId = -1) =>
        Show(new Data(type, text, answerCallback, serverMessageId));

    public static void Show(Type type, string text, Action callback, int serverMessageId = -1) =>
        Show(type, text, _ => callback(), serverMessageId);

    public static void Show(Data message)
    {
        if (Instance == null)
        {
            Log.Error("Cant't show MessageBox! instance = NULL, _data = Exists");
            return;
        }
        Instance.queue.Enqueue(message);
        if (Instance.queue.Count == 1)
            Instance.ShowNext();
    }

    public void OnButtonPushed(UiItem item)
    {
        if (data?.type == Type.Critical)
        {
            GameData.QuitGame();
            return;
        }
        SetActive(false);
        data?.answerCallback?.Invoke(item.SceneObject.Name == "btnYes" ? Answer.Yes : Answer.No);
        queue.Dequeue();
        ShowNext();
    }

    protected override void OnCreated()
    {
        Instance = this;
        SetActive(false);
    }

    protected override void OnDestroyed() => Instance = null;

    void ShowNext()
    {
        if (data is not { } message)
            return;
        SetActive(true);
        textMesh.Text = message.text;
        okButton.IsActive = message.type is Type.Info or Type.Critical;
        question.IsActive = message.type is Type.Question;
        KorvixSplashScreen.SetActive(false);
    }

    void SetActive(bool visible)
    {
        wrapper.IsActive = visible;
        Dispatcher.Send(EventId.MessageBoxChangeVisibility, new EventInfo_B(visible));
    }
}
