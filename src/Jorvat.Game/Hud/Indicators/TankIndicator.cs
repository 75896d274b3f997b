/*
 * Each late frame Redraw projects the vehicle on to the HUD, and Follow places, scales and orders
 * the plate. Room and Rise link it with PlateSpacing: the plate reports the place it would like,
 * Arrange answers with a rise, and MakeRoom eases towards that. Vehicle must be set before
 * OnStarted, which reads the texts from it. Events drive the colours and the killer mark, while
 * callers supply health, award, chat and consumables. Hiding the plate stops the drawing and gives
 * up its room.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>The plate over another player's vehicle: name, clan, flag, armour, and what he has just said or used.</summary>
public sealed partial class TankIndicator : SpeechMark
{
    const int NameLength = 14;
    const float ClanLineHeight = 50;
    /// <summary>
    /// Depth steps per unit of distance: plates less than a sixteenth of a unit apart can share an
    /// order.
    /// </summary>
    const float OrdersPerUnit = 16;
    const float RiseTime = 0.15f;

    /// <summary>The depth at which a plate would have shrunk to nothing.</summary>
    const float VanishingDepth = 180;

    public required SceneObject wrapper;
    public required SceneObject wrapperTankIndicator;

    /// <summary>All that stands over the vehicle. It rises out of the way of other plates.</summary>
    public required SceneObject content;

    /// <summary>Lays a nearer plate, whole, over a farther one.</summary>
    public required DrawGroup depth;
    public required Label playerName;
    public required Label clanName;
    public required SceneObject awardGroup;
    public required Label lblAward;
    public required Label chatMessage;
    public required ProgressBar progressBar;
    public required IndicatorFlag flag;
    public required Avatar avatar;
    public required Sprite sprKillerAim;
    public required Sprite usedConsumableSprite;
    public SceneObject? usedConsumableWrapper;
    public bool useConsumableSpritesWithFrame = true;
    public SceneObject? clanNameWrapper;

    /// <summary>State 0 dresses a friend and 1 an enemy. Without it, only the bar takes the colours below.</summary>
    public ConditionHelper? conditionHelper;
    public Color friendProgressbarBgColor;
    public Color friendProgressbarFillerColor;
    public Color enemyProgressbarBgColor;
    public Color enemyProgressbarFillerColor;
    public float minScaleRatio = 0.5f;
    public float pixelsIndicatorUpToPer1000M = 5;

    UsedConsumableData usedConsumableData;
    /// <summary>
    /// The rise now drawn, which lags behind Rise; risingSpeed is the state SmoothDamp carries
    /// between frames.
    /// </summary>
    float risen;
    float risingSpeed;

    public VehicleController Vehicle { get; set; } = null!;
    public int LastKillerId { get; set; }

    /// <summary>The place on the HUD that the plate takes when it has not risen; empty until it is drawn.</summary>
    public Rect Room { get; private set; }

    /// <summary>How far the plate has to rise to be clear of others.</summary>
    public float Rise { get; set; }
    public SceneObject ClanNameWrapper => clanNameWrapper ?? clanName.SceneObject;

    public bool Hidden
    {
        get;
        set
        {
            field = value;
            wrapper.IsActive = !value;
            if (!value)
                return;
            // An empty Room makes PlateSpacing skip the plate, so a hidden one pushes no other up.
            // Clearing the rise lets it reappear at its own place instead of sliding down from an
            // old one.
            Room = default;
            Rise = risen = risingSpeed = 0;
            EndPopup();
        }
    }

    public int Award
    {
        get;
        set
        {
            // A negative award is stored as 0, which also hides the group.
            field = Math.Max(value, 0);
            awardGroup.IsActive = field > 0;
            lblAward.Text = $"{field}";
        }
    }

    /// <summary>
    /// The divisor is at least 1, so a maxArmor of 0 does not divide by zero. With 150 of 200 the
    /// bar stands at 0.75.
    /// </summary>
    public void RedrawHealthBar(int newValue) =>
        progressBar.Percentage = (float)newValue / Math.Max(Vehicle.data.maxArmor, 1);

    public void Colorize()
    {
        var friend = Vehicle.IsMainsFriend;
        if (conditionHelper is not null)
            conditionHelper.State = friend ? 0 : 1;
        else
            (progressBar.BarColor, progressBar.BGColor) = friend
                ? (friendProgressbarFillerColor, friendProgressbarBgColor)
                : (enemyProgressbarFillerColor, enemyProgressbarBgColor);
    }

    /// <summary>
    /// Keeps the mark 5 units right of the name. Redraw repeats this while the mark is active,
    /// because the name's edge moves and scales with the plate.
    /// </summary>
    public void AlignSprKillerAim() =>
        sprKillerAim.SceneObject.Position = sprKillerAim.SceneObject.Position with
        {
            X = playerName.WorldRect.Right + 5,
        };

    public void GetAvatar()
    {
        // Without a platform or a user id there is no account to fetch a picture for, and the
        // avatar stays as it is.
        if (Vehicle.data.socialPlatform == 0 || string.IsNullOrEmpty(Vehicle.data.socialUID))
            return;
        avatar.Init(new(Vehicle.data.socialPlatform, Vehicle.data.socialUID));
        avatar.DownloadAvatar(0, null);
    }

    public override void SetupChatMessage(BattleChatPanelItemData data)
    {
        chatMessage.Text = data.Message;
        base.SetupChatMessage(data);
    }

    public void SetupUsedConsumable(UsedConsumableData data)
    {
        // An unknown consumable leaves the plate untouched, including one still on display.
        if (!GameData.consumableInfos.TryGetValue(data.ConsumableId, out var consumable))
            return;
        // Kept because Redraw checks IsLive on it to decide when the icon goes away.
        usedConsumableData = data;
        usedConsumableSprite.SpriteName = consumable.GetIcon(useConsumableSpritesWithFrame);
        usedConsumableWrapper?.IsActive = true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Listen(EventId.MainTankAppeared, Colorize);
        this.Listen(EventId.TankKilled, (Kill kill) => MarkKiller(kill.Victim, kill.Killer), priority: 2);
        usedConsumableWrapper?.IsActive = false;
        sprKillerAim.SceneObject.IsActive = awardGroup.IsActive = false;
        PreparePopup();
    }

    protected override void OnStarted()
    {
        playerName.Text = Roster.Plain(Vehicle.data.playerName);
        playerName.MaxCharacters = NameLength;
        clanName.Text = Roster.Plain(Vehicle.data.clanName);
        ClanNameWrapper.IsActive = clanName.Text.Length > 0;
        // Makes room for the clan line under the award. The shift is added to the current
        // position, so running it twice would raise the award twice.
        if (ClanNameWrapper.IsActive)
            awardGroup.LocalPosition += Vectors.Up * ClanLineHeight;
        flag.ApplyAvatarOption();
        // Friend or enemy is judged against the own vehicle. If that is not there yet, the
        // MainTankAppeared listener colours the plate later.
        if (BattleController.MyVehicle is not null)
            Colorize();
    }

    /// <summary>
    /// Failures are thrown again with more detail and the first exception inside; a null reference
    /// also gets the list from MissingParts.
    /// </summary>
    protected override void OnLateFrame()
    {
        try
        {
            Redraw();
        }
        catch (NullReferenceException failure)
        {
            throw new NullReferenceException(
                $"NullReferenceException in TankIndicator.Update(): {failure.Message}, {failure.Source}, missing: {MissingParts()}",
                failure
            );
        }
        catch (Exception failure)
        {
            throw new InvalidOperationException(
                $"Exception in TankIndicator.Update(): {failure.Message}, {failure.Source}, {failure.StackTrace}",
                failure
            );
        }
    }

    protected override void OnDisabled() => EndPopup();

    /// <summary>
    /// usedConsumableWrapper is optional, so finding its name in the list does not prove that it
    /// caused the failure.
    /// </summary>
    string MissingParts()
    {
        (string Name, bool IsMissing)[] parts =
        [
            ("main camera", Camera.Main == null),
            ("HUD camera", BattleGUI.Instance?.GuiCamera == null),
            (nameof(wrapperTankIndicator), wrapperTankIndicator == null),
            (nameof(chatMessageWrapper), chatMessageWrapper == null),
            (nameof(wrapper), wrapper == null),
            (nameof(usedConsumableWrapper), usedConsumableWrapper == null),
        ];
        return string.Join(", ", parts.Where(part => part.IsMissing).Select(part => part.Name));
    }

    void Redraw()
    {
        // Without a camera or HUD the plate keeps its last position and Room.
        if (Hidden || !Vehicle || Camera.Main is not { } camera || BattleGUI.Instance is not { } hud)
            return;
        Follow(camera, hud.GuiCamera);
        if (sprKillerAim.SceneObject.IsActive)
            AlignSprKillerAim();
        if (!usedConsumableData.IsLive)
            usedConsumableWrapper?.IsActive = false;
    }

    void Follow(Camera camera, UiCamera screen)
    {
        var seen = camera.WorldToViewport(Vehicle.IndicatorPointPosition);
        // A depth of zero or less lies at or behind the camera, where the projected point would be
        // misleading. Once Hidden is set, Redraw returns early, so the plate stays away until a
        // caller sets Hidden to false.
        if (seen.Z <= 0)
        {
            Hidden = true;
            return;
        }
        var distance = BattleController.MyVehicle is { } own
            ? Vector3.Distance(own.SceneObject.Position, Vehicle.SceneObject.Position)
            : 0;
        // Nearer plates get the higher order: depth 10 gives -160 and depth 20 gives -320.
        depth.Order = -(int)(seen.Z * OrdersPerUnit);
        // Depth 45 gives scale 0.75. With the default minimum, the plate stops shrinking at depth
        // 90, where the scale is 0.5.
        wrapper.LocalScale = new(Maths.Clamp(1 - seen.Z / VanishingDepth, minScaleRatio, 1));
        // The lift grows with the distance between the vehicles: with the default 5, a distance of
        // 400 adds 2 units. Without an own vehicle it is 0.
        wrapperTankIndicator.Position =
            screen.ViewportToWorld(seen.XY()) + Vectors.Up * (distance * pixelsIndicatorUpToPer1000M / 1000);
        // The damage number follows the shot point by itself, so the rise of the plate does not
        // move it.
        wrapperPopupDamage.Position = screen.ViewportToWorld(camera.WorldToViewport(Vehicle.ShotPoint.Position).XY());
        MakeRoom();
    }

    void MakeRoom()
    {
        risen = Maths.SmoothDamp(risen, Rise, ref risingSpeed, RiseTime, Time.Delta);
        // Follow must have placed wrapperTankIndicator for this frame, since the rise is added to
        // that position.
        content.Position = wrapperTankIndicator.Position + Vectors.Up * risen;
        var room = playerName.WorldRect;
        // Only parts on display widen the room, so an absent clan, award or message does not push
        // other plates away.
        if (progressBar.bg is { } bar)
            room = room.Union(bar.WorldRect);
        if (ClanNameWrapper.IsActive)
            room = room.Union(clanName.WorldRect);
        if (awardGroup.IsActive)
            room = room.Union(lblAward.WorldRect);
        if (chatMessageWrapper is { IsActive: true })
            room = room.Union(chatMessage.WorldRect);
        // The rectangles were measured on the raised content, so the rise is taken off again: a Y
        // of 130 with 30 risen gives 100. Otherwise PlateSpacing would add its rise to a place
        // that already includes it.
        Room = room with { Y = room.Y - risen };
    }

    /// <summary>The mark stays on the last one who killed the local player, until he is paid back.</summary>
    void MarkKiller(int victimId, int killerId)
    {
        var me = BattleController.MyPlayerId;
        // Say the local player is 7. When 3 kills 7, the plate of 3 gets the mark. When 5 then
        // kills 7, the plate of 3 loses it and that of 5 gains it. When 7 kills 5, that mark goes
        // too. Other kills change nothing.
        if (victimId == me && killerId == Vehicle.data.playerId)
        {
            sprKillerAim.SceneObject.IsActive = true;
            LastKillerId = killerId;
        }
        else if (victimId == me || (victimId == LastKillerId && killerId == me))
            sprKillerAim.SceneObject.IsActive = false;
    }
}
