using System.Text;

namespace Jorvat.Game.Backend;

/// <summary>Makes every web call of the game, so that all share the same transport settings.</summary>
public static class EngineWebRequestWrapper
{
    /// <summary>Seconds after which a silent server counts as a network error.</summary>
    public const float TimeLimit = 60;

    public static WebCall GetRequest(string url) => Limited(WebCall.Get(url));

    /// <summary>The answer's bytes are the picture's file.</summary>
    public static WebCall GetTextureRequest(string url)
    {
        var call = GetRequest(url);
        call.RequestHeaders["Accept"] = "image/png, image/jpeg";
        return call;
    }

    public static WebCall PostRequest(string url, RequestForm form) =>
        Limited(WebCall.Post(url, Encoding.UTF8.GetBytes(form.Body)));

    public static WebCall PostRequest(string url, MultipartForm form) => Limited(WebCall.Post(url, form));

    static WebCall Limited(WebCall call)
    {
        call.TimeLimit = TimeLimit;
        return call;
    }
}
