using Jorvat.Game.Data;

namespace Jorvat.Game.Ui;

/// <summary>Picks the advice that the splash overlay shows.</summary>
public sealed class AdviceManager : Component
{
    /// <summary>The numbers of the texts "advice_N" that may be shown.</summary>
    public required List<int> advices;

    public static AdviceManager? Instance => Sole<AdviceManager>.Instance;

    public static string GetRandomAdvice()
    {
        if (Instance is { advices.Count: > 0 })
            return Localizer.GetText($"advice_{Instance.advices.GetRandomItem()}");
        var (manager, list) = Instance is null ? ("NULL", "NULL") : ("AdviceManager", "not null");
        Log.Error($"Cant get advice, some var not defined. instance = {manager},advices = {list}, advices.Count = 0,");
        return "";
    }

    protected override void OnCreated() => Sole<AdviceManager>.Instance = this;

    // Under the game data it outlives the loading scene.
    protected override void OnStarted() => SceneObject.SetParent(GameData.instance?.SceneObject);
}
