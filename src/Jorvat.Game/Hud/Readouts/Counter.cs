namespace Jorvat.Game.Hud;

/// <summary>A countdown in whole seconds. It goes on while its label is hidden.</summary>
public sealed class Counter : Component
{
    public Label? textMesh;

    public event Action? OnStop;

    public bool IsActive { get; set; }
    public int CountAtStart { get; set; }
    public int CurrentCount { get; set; }

    public void StartTimer(int count, bool showCounter)
    {
        CancelCall(Count);
        CountAtStart = count;
        CurrentCount = count + 1;
        IsActive = true;
        textMesh?.Text = $"{Math.Max(count, 0)}";
        textMesh?.SceneObject.IsActive = showCounter;
        CallRepeating(0, 1, Count);
    }

    public void Count()
    {
        CurrentCount--;
        textMesh?.Text = $"{Math.Max(CurrentCount, 0)}";
        if (CurrentCount > 0)
            return;
        StopTimer();
        OnStop?.Invoke();
    }

    public void StopTimer()
    {
        CancelCall(Count);
        IsActive = false;
    }

    /// <summary>Ends the count at once, as if it had run out.</summary>
    public void MoveToEnd()
    {
        CurrentCount = 1;
        Count();
    }
}
