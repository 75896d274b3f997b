using Jorvat.Game.Platform;

namespace Jorvat.Game.SocialNetworks;

/// <summary>What the VK library needs of the platform that it runs on.</summary>
public abstract class BaseVKWrapper
{
    public abstract event Action OnTokenExpired;
    public abstract event Action OnInitialize;
    public abstract event Action OnLogin;
    public abstract event Action<int> OnLoginFailed;
    public abstract event Action OnLogout;

    public abstract bool IsInitialized { get; }
    public abstract bool IsLoggedIn { get; }
    public abstract VKAccessToken? Token { get; }

    public abstract void Init(int appID);

    public abstract void Login(VKScope[] scopes);

    public abstract void Logout();

    /// <summary>The library has no such window, so the game must bring its own.</summary>
    public virtual void ShowInviteWindow(Action? action)
    {
        if (action is null)
            throw new InvalidOperationException(
                "Данная платформа должна использовать свое окно для приглашений!\n"
                    + new string(' ', 45)
                    + "Метод вызова окна, должен быть в event OnInviteWindowShow"
            );
        action();
    }

    public bool CheckInitialized()
    {
        if (!IsInitialized)
            Log.Error("VKSDK не инициализировано");
        return IsInitialized;
    }
}
