namespace Jorvat.Game.SocialNetworks;

/// <summary>Lets a routine wait for a call that answers through a callback.</summary>
static class Replies
{
    /// <summary>An answer that comes after the routine was stopped is not taken.</summary>
    public static IEnumerator Await<T>(Action<Action<T>> ask, Action<T> take)
    {
        (bool HasCome, T Value) answer = default;
        ask(value => answer = (true, value));
        yield return Wait.Until(() => answer.HasCome);
        take(answer.Value);
    }
}
