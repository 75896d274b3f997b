// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Adverts;

/// <summary>One network that shows adverts.</summary>
public interface IAdsService;
