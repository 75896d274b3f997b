/*
 * Adapts a request to the await pattern: a finished one continues at once, another resumes through
 * OnComplete, and await yields no value.
 */
using System.Runtime.CompilerServices;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Spares.SocialNetworks;

/// <summary>Lets code await a request to VK.</summary>
public readonly struct VKRequestAwaiter(BaseVKRequest.YieldRequest waiting) : INotifyCompletion
{
    public bool IsCompleted => waiting.IsDone;

    public void OnCompleted(Action continuation) => waiting.Request.OnComplete += continuation;

    public void GetResult() { }
}
