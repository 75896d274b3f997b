using Jorvat.Game.Platform;

namespace Jorvat.Tests.SocialNetworks;

/// <summary>A hosting page that notes what the game asks of it, and answers from a table a frame later.</summary>
sealed class ScriptedPage : IHostPage
{
    public const string Hub = "SocialSettings";

    public static ScriptedPage Current => (ScriptedPage)WebTools.Page!;

    public string UrlVars { get; init; } = "";

    /// <summary>JSON with single quotes, under a text that the call must hold. An event may answer several times.</summary>
    public Dictionary<string, string[]> Answers { get; } = [];

    /// <summary>Each call as its function and its arguments, with blanks between. For the pool's calls, the inner one.</summary>
    public List<string> Calls { get; } = [];

    public static void Send(string method, string json) => WebTools.Deliver(Hub, method, json.Replace('\'', '"'));

    public void Open(string platform)
    {
        WebTools.Page = this;
        App.IsDevelopmentBuild = true;
        Send("SetPlatform", platform);
    }

    public void Call(string function, object?[] arguments)
    {
        var isPooled = function is "CallbackPool.call" or "CallbackPool.listen";
        var call = string.Join(' ', isPooled ? arguments[2..] : [function, .. arguments]).Replace('"', '\'');
        Calls.Add(call);
        if (function == "console.log")
            return;
        if (function == "CallbackPool.listen")
            ToPool("setMailruEventId", $"{{'callbackId':{arguments[1]},'mailruEventId':42}}");
        foreach (var answer in Answers.FirstOrDefault(entry => call.Contains(entry.Key)).Value ?? [])
            if (isPooled)
                ToPool("callbackHandler", $"{{'id':{arguments[1]},'object':{answer}}}");
            else
                Timers.After(0, () => Send((string)arguments[Array.IndexOf(arguments, Hub) + 1]!, answer));

        void ToPool(string method, string json) =>
            Timers.After(0, () => WebTools.Deliver((string)arguments[0]!, method, json.Replace('\'', '"')));
    }

    public void Evaluate(string script) => Calls.Add(script.Replace('"', '\''));
}
