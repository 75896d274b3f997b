namespace Jorvat.Engine.Physics;

/// <summary>Two points that the solver keeps from passing each other.</summary>
/// <param name="Normal">From the mover towards the other.</param>
readonly record struct SolverContact(Vector3 OnMover, Vector3 OnOther, Vector3 Normal)
{
    public float Gap => Vector3.Dot(OnOther - OnMover, Normal);
}
