using Jorvat.Game.Economy;

namespace Jorvat.Game.Ui;

/// <summary>Makes the right column a drawer that is pulled down, or opened and closed by a click on its last button.</summary>
public sealed class RightPanelController : Component
{
    /// <summary>What stays in view of the closed drawer: the slot of the pull button.</summary>
    public const float PullSlot = 100;

    const float OpeningPull = 200;
    const float StayingPull = 300;
    const float SaleButtonRoom = 110;
    const float ProgressPerFrame = 0.05f;

    public required UiItem btnPull;
    public required ScrollArea scrollableArea;
    public required SceneObject arrowSprite;

    /// <summary>Makes way for the sale button, which stands above the drawer.</summary>
    public required SceneObject drawer;

    /// <summary>The dot that tells of a badge inside the closed drawer.</summary>
    public required SceneObject indicator;

    /// <summary>Active from the moment the drawer starts to come out until it is closed.</summary>
    public SceneObject? whileOut;
    public SceneObject? btnSale;
    public SceneObject? btnBaseKit;
    public AnimatedNumericIndicator? chatIndicator;
    public AnimatedNumericIndicator? wheelIndicator;

    bool wasScrolling;
    bool? movingToOpen;
    float progress;

    public bool IsOpen { get; private set; }

    float Height => scrollableArea.Range;
    bool IsScrolling => btnPull.IsHeld || scrollableArea.Item.IsHeld || scrollableArea.IsDragged;

    /// <summary>How far the drawer is out: 0 when closed, its height when open.</summary>
    float Pulled
    {
        get => (1 - scrollableArea.Value) * Height;
        set => scrollableArea.Value = Height > 0 ? 1 - value / Height : 1;
    }

    public void Close() => Settle(open: false);

    protected override void OnCreated()
    {
        this.Listen(EventId.AfterHangarInit, ShowKitButton);
        this.Listen(EventId.HangarTimerTick, ShowKitButton);
        btnPull.Clicked += () => StartMove(open: !IsOpen);
        scrollableArea.VisibleLength = PullSlot;
        scrollableArea.Value = 1;
    }

    protected override void OnStarted() => ShowKitButton();

    protected override void OnFrame()
    {
        indicator.IsActive = !IsOpen && (IsShown(chatIndicator) || IsShown(wheelIndicator));
        drawer.SetLocalY(btnSale is { IsActive: true } ? -SaleButtonRoom : 0);
        if (movingToOpen is { } open)
            Move(open);
        else if (wasScrolling && !IsScrolling)
            OnReleased();
        else if (!IsScrolling && (!IsOpen || Pulled < Limited(OpeningPull)))
            Settle(open: false);
        wasScrolling = IsScrolling;
        whileOut?.IsActive = Pulled > 1;
    }

    static bool IsShown(NumericIndicator? badge) => badge is { SceneObject.IsActiveInHierarchy: true };

    /// <summary>A drawer of a few buttons cannot be pulled as far as a full one.</summary>
    float Limited(float pull) => MathF.Min(pull, Height / 2);

    void ShowKitButton() => btnBaseKit?.IsActive = KitsManager.Instance is { BaseKits.Count: > 0 };

    void OnReleased()
    {
        if (IsOpen ? Pulled < Limited(StayingPull) : Pulled > Limited(OpeningPull))
            StartMove(open: !IsOpen);
    }

    void StartMove(bool open)
    {
        movingToOpen = open;
        progress = 0;
    }

    void Move(bool open)
    {
        progress += ProgressPerFrame * MathF.Max(1, Time.UnscaledDelta * Pace.StepsPerSecond);
        Pulled = Maths.Lerp(Pulled, open ? Height : 0, progress);
        if (progress >= 1)
            Settle(open);
    }

    void Settle(bool open)
    {
        IsOpen = open;
        movingToOpen = null;
        scrollableArea.Value = open ? 0 : 1;
        arrowSprite.LocalAngles = new(0, 0, open ? 180 : 0);
    }
}
