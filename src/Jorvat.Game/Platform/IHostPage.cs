namespace Jorvat.Game.Platform;

/// <summary>The page around a browser edition. It answers later, through <see cref="WebTools.Deliver"/>.</summary>
public interface IHostPage
{
    /// <summary>The query of the page's address, without the question mark.</summary>
    string UrlVars { get; }

    /// <summary>Calls a function of the page's script. The arguments are texts and numbers.</summary>
    void Call(string function, object?[] arguments);

    void Evaluate(string script);
}
