/*
 * Decides for each request whether it passes untouched or meets with trouble, and plays that
 * trouble out around the real send. Carry draws against the path's share, has a kind chosen and
 * told, and then throws, forges an answer, waits or spoils what came back. Whether it acts before
 * or after the send settles if the server ever gets the call.
 */
using System.Net;
using System.Text;
using Jorvat.Server;
using Jorvat.Server.Wire;

namespace Jorvat.Playtest.Weather;

/// <summary>Gives one player's calls to the backend a rough passage.</summary>
/// <param name="share">The share of a path's calls that meet with trouble.</param>
sealed class RoughLine(
    Agenda agenda,
    Random random,
    Func<string, double> share,
    Func<string, Trouble> choose,
    Action<Trouble, string> tell
)
{
    const double LongestDelay = 20;

    public async Task<HttpResponseMessage> Carry(HttpRequestMessage request, Func<Task<HttpResponseMessage>> send)
    {
        var path = request.RequestUri!.AbsolutePath;
        // NextDouble stays below 1, so a share of 1 troubles the call for certain and a share of 0
        // lets it pass.
        if (random.NextDouble() >= share(path))
            return await send().ConfigureAwait(false);

        var trouble = choose(path);
        tell(trouble, path);
        switch (trouble)
        {
            case Trouble.LostRequest:
                throw new HttpRequestException("Connection refused");
            case Trouble.Refusal:
                return Refuse(request);
            // About one late call in three waits before it is sent; the others match no case, go
            // out at once and have their answer held back.
            case Trouble.LateAnswer when random.Next(3) == 0:
                await agenda.Delay(LongestDelay * random.NextDouble()).ConfigureAwait(false);
                return await send().ConfigureAwait(false);
        }

        var answer = await send().ConfigureAwait(false);
        if (trouble == Trouble.LostAnswer)
            throw new HttpRequestException("Connection reset");
        if (trouble == Trouble.LateAnswer)
            await agenda.Delay(LongestDelay * random.NextDouble()).ConfigureAwait(false);
        else
            await CutShort(answer).ConfigureAwait(false);
        return answer;
    }

    /// <summary>What a backend says that could not do it.</summary>
    static HttpResponseMessage Refuse(HttpRequestMessage request)
    {
        var body = Encoding.UTF8.GetBytes($$"""{"status":0,"error":{{(int)ErrorCode.ServerError}}}""");
        var answer = new HttpResponseMessage(HttpStatusCode.OK) { Content = new ByteArrayContent(body) };
        // The refusal is signed over its own body, with the request's signature appended to the
        // key, and goes unsigned if the request was.
        if (request.Headers.TryGetValues(Signatures.Header, out var signature))
            answer.Headers.Add(
                Signatures.Header,
                Signatures.Compute(ServerSettings.DefaultSigningKey + signature.First(), body)
            );
        return answer;
    }

    static async Task CutShort(HttpResponseMessage answer)
    {
        var body = await answer.Content.ReadAsByteArrayAsync().ConfigureAwait(false);
        // An odd length rounds down: 75 bytes leave 37.
        answer.Content = new ByteArrayContent(body, 0, body.Length / 2);
    }
}
