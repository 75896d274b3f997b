namespace Jorvat.Game.Backend;

/// <summary>
/// What must not happen twice when an answer is lost. A second try carries the name of the first, by which the backend
/// knows it.
/// </summary>
public sealed class Errand
{
    string content = "";
    string name = "";

    /// <summary>Names a request whose fields so far say what is wanted.</summary>
    public void Name(Request request)
    {
        if (content != request.Form.Body)
        {
            content = request.Form.Body;
            name = Guid.NewGuid().ToString("N");
        }
        request.Form.Add("errand", name);
    }

    /// <summary>After a proper answer the same content is a new errand.</summary>
    public void Settle(Response answer)
    {
        if (!answer.IsUnanswered)
            content = "";
    }
}
