using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Scores;

/// <summary>Creates the leaderboard window when the hangar opens, and posts the score for which the backend sends the lists.</summary>
public sealed class ScoresManager : Component
{
    const string WindowName = "ScoresBoxWrapper";

    /// <summary>Seconds after a call that should have renewed the lists.</summary>
    const float Pause = 30;

    public required Template scoresTemplate;
    public required SceneObject templateContainer;

    ScoresController m_controller = null!;
    Routine? update;
    int calls;
    int shownCall;

    public static ScoresManager? Instance => Sole<ScoresManager>.Instance;

    /// <summary>Its answer holds all the lists that concern the player.</summary>
    public static Request CreateScoreRequest()
    {
        var request = Manager.Instance.CreateQuery("/statistics/setScore");
        request.Form.Add("nickName", ProfileInfo.PlayerName).Add("score", ProfileInfo.Experience);
        return request;
    }

    public void SaveScoresToServer()
    {
        var call = ++calls;
        StartRoutine(
            CreateScoreRequest()
                .Call(
                    answer => OnAnswer(answer, call),
                    answer =>
                    {
                        Log.Warning($"Can't send score to our server. Error: {answer.error}");
                        if (shownCall > 0)
                            StartRoutine(TryAgain(call));
                    }
                )
        );
    }

    protected override void OnCreated()
    {
        Sole<ScoresManager>.Instance = this;
        // Ahead of all others, so that the window hears the same event, and the tutorials' requests to hide.
        this.Listen(EventId.AfterHangarInit, Init, priority: 0);
        this.Listen(EventId.ClanChanged, OnClanChanged);
    }

    void Init()
    {
        if (templateContainer.Children.Count == 0)
            CreateWindow();
        m_controller = templateContainer.Child(WindowName)!.Require<ScoresController>();
        m_controller.SceneObject.IsActive = false;
        SaveScoresToServer();
    }

    /// <summary>It wakes here first, because the main menu, on which its container stands, is not shown after a battle.</summary>
    void CreateWindow()
    {
        var scoresBoxWrapper = scoresTemplate.Draft().With(new FriendsManager());
        var position = scoresBoxWrapper.LocalPosition;
        scoresBoxWrapper.Name = WindowName;
        scoresBoxWrapper.Spawn(SceneObject).SetParent(templateContainer);
        scoresBoxWrapper.LocalPosition = position;
    }

    /// <summary>Else the lists might show a week that has ended for the rest of the visit.</summary>
    IEnumerator TryAgain(int call)
    {
        yield return Wait.Seconds(Pause);
        if (call == calls)
            SaveScoresToServer();
    }

    /// <summary>Else a founder would not find his clan among the others.</summary>
    void OnClanChanged()
    {
        if (calls > 0)
            SaveScoresToServer();
    }

    void OnAnswer(Response answer, int call)
    {
        if (call < shownCall)
            return;
        if (!answer.Prefs.Contains("stats"))
            Log.Warning("Not found 'stats' key in Statistics result");
        else if (answer.Prefs.ValueObjectDict("stats", null) is not { } stats)
            Log.Warning("Can't convert 'stats' object to Dictionary");
        else
        {
            // It takes many frames, and the lists before may still be on their way into the window.
            update?.Stop();
            shownCall = call;
            update = StartRoutine(m_controller.ScoresReceived(stats));
            FriendsManager.ForceUpdateFriends();
        }
    }
}
