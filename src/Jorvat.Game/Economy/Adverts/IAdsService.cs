namespace Jorvat.Game.Economy;

/// <summary>One network that shows adverts.</summary>
public interface IAdsService
{
    /// <summary>The name of its section in the server options.</summary>
    string ParsingKey { get; }
}
