using Jorvat.Game.Battle;
using Jorvat.Game.Platform;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Wire;

namespace Jorvat.Game.Vehicle;

public abstract partial class VehicleController
{
    const string RPC_SYNCHRONIZE_ON_CONNECT = "SynchronizeOnConnect";
    const int ArmorRequest = -1;

    /// <summary>Seconds: a state younger than this is taken as it stands.</summary>
    const float SameInstant = 0.0001f;

    VehicleState lastState;
    Vector3 posSyncVelocity;
    Vector3 storedVehiclePosition;

    /// <summary>Metres driven in this battle.</summary>
    public float Odometer { get; private set; }
    public Vector3 Velocity => IsMine ? rb.Velocity : posSyncVelocity;
    public virtual Vector3 AngularVelocity => IsMine ? rb.AngularVelocity : Vector3.Zero;
    public Vector3 LocalVelocity => SceneObject.ToLocalDirection(Velocity);
    public Vector3 LocalAngularVelocity => SceneObject.ToLocalDirection(AngularVelocity);
    public float CurrentSpeed => LocalVelocity.Z;
    protected abstract float OdometerRatio { get; }

    public void WriteState(WireWriter state, double time)
    {
        // A bot that was turned away still passes to each new master.
        if (!HasJoined)
            return;
        lastState = new(SceneObject.LocalPosition, SceneObject.LocalRotation, Turret.LocalRotation, Velocity, time);
        posSyncVelocity = lastState.Velocity;
        state
            .Vector3(lastState.Position)
            .Quaternion(lastState.Rotation)
            .Quaternion(lastState.TurretRotation)
            .Vector3(lastState.Velocity);
    }

    public void ReadState(ref WireReader state, double sentAt)
    {
        MarkActivity();
        if (sentAt < lastState.Timestamp)
        {
            // No error: the shared clock steps back a little when it is set again, and a new master has his own.
            Log.Warning("Incosistent state!", this);
            return;
        }
        lastState = new(state.Vector3(), state.Quaternion(), state.Quaternion(), state.Vector3(), sentAt);
    }

    /// <summary>Moves a copy toward its owner's last state, the faster the older that state is.</summary>
    public void MoveClone()
    {
        if (m_isExploded || IsJustRespawned)
        {
            SceneObject.Place(lastState.Position, lastState.Rotation);
            turretController.ResetLocalAngles();
            posSyncVelocity = Vector3.Zero;
            return;
        }

        var age = (float)Math.Abs(Multiplayer.Time - lastState.Timestamp);
        var share = age < SameInstant ? 1 : age;
        SceneObject.LocalPosition = Vectors.Lerp(SceneObject.LocalPosition, lastState.Position, share);
        SceneObject.LocalRotation = Rotations.Slerp(SceneObject.LocalRotation, lastState.Rotation, share);
        Turret.LocalRotation = Rotations.Slerp(Turret.LocalRotation, lastState.TurretRotation, share);
        posSyncVelocity = lastState.Velocity;
    }

    public virtual void AnimateClone() { }

    public virtual void StoreCloneRotation() { }

    protected void StoreVehiclePosition()
    {
        Odometer += Vector3.Distance(SceneObject.Position, storedVehiclePosition) * OdometerRatio;
        storedVehiclePosition = SceneObject.Position;
    }

    /// <summary>The master tells a newcomer the armour of a vehicle. Its owner knows better and does not listen.</summary>
    void SynchronizeOnConnect(int armor)
    {
        if (Multiplayer.IsMaster)
        {
            if (PeerAllowance.Demands.Admits(Multiplayer.Sender))
                View.Call(RPC_SYNCHRONIZE_ON_CONNECT, Receivers.Others, Armor);
        }
        else if (armor >= 0 && !IsMine && Multiplayer.SenderIsMaster)
        {
            Armor = armor;
            indicator?.RedrawHealthBar(Armor);
            AnnounceHealth();
        }
    }
}
