namespace Jorvat.Game.Foundation;

/// <summary>Schedules a component's own methods, naming the method first and the times after it.</summary>
public static class ComponentExtensions
{
    public static void Invoke(this Component component, Action action, float delay) =>
        component.CallLater(delay, action);

    public static void InvokeRepeating(this Component component, Action action, float delay, float repeatRate) =>
        component.CallRepeating(delay, repeatRate, action);

    public static void CancelInvoke(this Component component, Action action) => component.CancelCall(action);

    public static bool IsInvoking(this Component component, Action action) => component.IsCallPending(action);
}
