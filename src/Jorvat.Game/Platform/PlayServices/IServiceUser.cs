namespace Jorvat.Game.Platform;

/// <summary>The person at this device, as the game service knows them.</summary>
public interface IServiceUser
{
    bool IsAuthenticated { get; }

    void Authenticate(Action<bool> done);
}
