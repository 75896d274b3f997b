using Jorvat.Game.Vehicle;

namespace Jorvat.Tests.Vehicle;

public class VehicleStateDispatcherTests
{
    [Theory]
    [InlineData(new[] { 0f, 1, 0 }, "Idle ForwardAcceleration Movement ForwardBrake Idle")]
    [InlineData(new[] { -1f, 0 }, "BackwardAcceleration ReverseMovement BackwardBrake Idle")]
    [InlineData(new[] { 1f, -1 }, "ForwardAcceleration Movement BackwardAcceleration ReverseMovement")]
    public void Each_change_of_the_throttle_is_announced_once(float[] controls, string expected) =>
        Isolated.Run(() =>
        {
            const float Step = 0.03f;
            List<EngineState> heard = [];
            Dispatcher.Subscribe(
                EventId.EngineStateChanged,
                (_, info) => heard.Add((EngineState)((EventInfo_II)info!).int2)
            );
            var states = new VehicleStateDispatcher();

            float throttle = 0;
            foreach (var control in controls.SelectMany(held => Enumerable.Repeat(held, 100)))
            {
                states.RegisterMovement(throttle, control, Step);
                throttle = Maths.MoveTowards(throttle, control, Step);
            }

            Assert.Equal(expected, string.Join(' ', heard));
        });
}
