/*
 * Sets up the hub, splash screen, message box and game data before a real GameBackend and stands
 * between them as a message handler. Run supplies a Plug as the host's web handler; the
 * constructor hangs the rig under it and the server's handler under the rig. Each request is
 * recorded in SendAsync and then gets the next scripted answer for its path or, when none is
 * queued, the server's own. A script must therefore be queued before its request arrives.
 */
using System.Collections.Specialized;
using System.Net;
using System.Text.Json.Nodes;
using System.Web;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Backend;
using Jorvat.Scenes.Ui;
using Jorvat.Server;

namespace Jorvat.Tests.Backend;

/// <summary>The hub and the game data before a real backend, whose answers a test can watch and replace.</summary>
public sealed class ScriptedBackend : DelegatingHandler
{
    /// <summary>
    /// Answers by path, each used once and in the order they were queued. They are functions
    /// because a signed answer depends on the signature of the request it replies to.
    /// </summary>
    readonly Dictionary<string, Queue<Func<string, Task<HttpResponseMessage>>>> scripts = [];
    readonly List<(string Path, string Body)> calls = [];

    /// <summary>
    /// Works only inside Run, whose Plug makes the cast of the web handler valid. The rig has to be
    /// hooked in before the first request, since an inner handler can't be changed after that, and
    /// so before the hub is spawned.
    /// </summary>
    public ScriptedBackend(Action<JsonObject>? editTuning = null)
    {
        Server = new(
            new()
            {
                Clock = Isolated.Clock,
                Seed = 1,
                NewPlayers = PlayerPreset.Veteran,
                EditTuning = editTuning,
            }
        );
        InnerHandler = Server.CreateHandler();
        ((DelegatingHandler)App.Host.Web!).InnerHandler = this;
        SceneObject.Create("Localizer").Add<Localizer>();
        SplashOverlay.Register();
        var splash = SplashOverlay.Build().Spawn().Require<KorvixSplashScreen>();
        splash.waitingIndicator = Resources
            .Instantiate("Jorvat/Other/WaitingIndicatorJORVAT")
            .Require<WaitingIndicatorBase>();
        MessageBoxWindow.Build().Spawn();
        SceneObject.Create("Hub").Add<Manager>();
        SceneObject.Create("GameData").Add<GameData>();
    }

    public GameBackend Server { get; }

    /// <summary>Runs a test that makes a rig.</summary>
    public static void Run(Action test) => Isolated.Run(test, new Plug());

    /// <summary>
    /// Each apostrophe becomes a double quote, so the texts in the JSON can't contain one.
    /// </summary>
    public static Dictionary<string, object?> Tree(string json) => Json.ParseObject(json.Replace('\'', '"'))!;

    /// <summary>Collects those of the given events that are sent from now on.</summary>
    public static List<EventId> Hear(params EventId[] ids)
    {
        // The subscriptions hold on to this list, which goes on growing after it is returned.
        List<EventId> heard = [];
        foreach (var id in ids)
            Dispatcher.Subscribe(id, (sent, _) => heard.Add(sent));
        return heard;
    }

    /// <summary>Presses a button of the oldest box and tells its kind and text.</summary>
    public static string TakeBox(MessageBox.Answer answer = MessageBox.Answer.Yes)
    {
        if (MessageBox.Instance?.data is not { } box)
            return "";
        // Only a question has a button for each answer; for the other kinds the argument is
        // ignored. A critical box is read but not pressed, so it stays up.
        var button = box.type != MessageBox.Type.Question ? "btnOk" : $"btn{answer}";
        if (box.type != MessageBox.Type.Critical)
            Stage.Find(button)!.Require<UiItem>().SimulateClick();
        // Read from the box found at the start, so the click can't swap in the text of the next
        // one.
        return $"{box.type}: {box.text}";
    }

    public void LoadOptions()
    {
        Dispatcher.Send(EventId.ProfileServerChoosed);
        Isolated.Tick(10);
    }

    /// <summary>
    /// Loads the options before saving the profile, and returns the rig so that it can follow the
    /// constructor in one expression.
    /// </summary>
    public ScriptedBackend SignIn()
    {
        LoadOptions();
        ProfileInfo.SaveToServer();
        Isolated.Tick(3);
        return this;
    }

    /// <summary>
    /// In the order of sending, scripted and dropped requests included. A path that was never
    /// called gives an empty array.
    /// </summary>
    public NameValueCollection[] Calls(string path) =>
        [.. calls.Where(call => call.Path == path).Select(call => HttpUtility.ParseQueryString(call.Body))];

    /// <summary>Replaces the next answer on a path. A null key leaves it unsigned.</summary>
    public void Answer(string path, string json, int status = 200, string? key = ServerSettings.DefaultSigningKey) =>
        Script(
            path,
            signature =>
            {
                // The signature covers the body exactly as sent, so the quotes are replaced first.
                // It also covers the request's own signature, which ties the answer to that one
                // request.
                var body = json.Replace('\'', '"');
                var answer = new HttpResponseMessage((HttpStatusCode)status) { Content = new StringContent(body) };
                if (key != null)
                    answer.Headers.Add("x-signature", Manager.computeHash(key + signature + body));
                return Task.FromResult(answer);
            }
        );

    public void Drop(string path, int times = 1)
    {
        for (var i = 0; i < times; i++)
            Script(path, _ => throw new HttpRequestException("Unreachable"));
    }

    public void KeepSilent(string path) => Script(path, _ => new TaskCompletionSource<HttpResponseMessage>().Task);

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var path = request.RequestUri!.AbsolutePath;
        // Recorded before an answer is chosen, so that even a request that is dropped shows up in
        // Calls. A request without content counts as an empty body.
        calls.Add((path, request.Content?.ReadAsStringAsync(cancel).Result ?? ""));
        return scripts.TryGetValue(path, out var script) && script.TryDequeue(out var answer)
            ? answer(request.Headers.GetValues(Manager.signatureHeader).Single())
            : base.SendAsync(request, cancel);
    }

    protected override void Dispose(bool disposing)
    {
        Server.Dispose();
        base.Dispose(disposing);
    }

    void Script(string path, Func<string, Task<HttpResponseMessage>> answer)
    {
        // Leaves a queue that is already there alone, so several scripts for a path line up.
        scripts.TryAdd(path, []);
        scripts[path].Enqueue(answer);
    }

    /// <summary>
    /// Adds nothing of its own; it only gives the constructor a delegating handler to hang the rig
    /// under.
    /// </summary>
    sealed class Plug : DelegatingHandler;
}
