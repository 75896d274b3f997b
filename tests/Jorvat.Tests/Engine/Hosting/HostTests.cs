/*
 * Checks what the host gives the game: statics of its own for each client, opening of addresses,
 * mouse input by frame, pauses and web calls. Apart from the first test, the code runs through
 * Isolated.Run, and the tests move time on themselves with Tick, Pass or Clock.Advance.
 * PauseWitness notes the pause calls a component gets, and StatusByPath answers web calls in place
 * of a network.
 */
using System.Net;
using Jorvat.Playtest;
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Engine;

public class HostTests
{
    [Fact]
    public void Two_clients_do_not_see_each_others_statics()
    {
        using IsolatedClient first = new(),
            second = new();
        float scale = 3;
        first.Do(() => Time.Scale = scale);
        Assert.Equal((3, 1), (first.Get(() => Time.Scale), second.Get(() => Time.Scale)));
    }

    [Theory]
    [InlineData("https://example.org/a?b=c", true), InlineData("http://127.0.0.1:8080/", true)]
    [InlineData("file:///etc/passwd", false), InlineData("/bin/sh", false), InlineData("calc.exe", false)]
    [InlineData("javascript:alert(1)", false), InlineData("", false)]
    public void Only_web_addresses_are_opened(string address, bool opened) =>
        Run(() => Assert.Equal(opened, App.OpenUrl(address)));

    [Fact]
    public void A_click_shorter_than_a_frame_is_a_press_and_then_a_release() =>
        Run(() =>
        {
            InputQueue.MoveMouse(new(5, 7));
            // Both events are queued before a single frame runs. Handled in one frame they would
            // cancel out, so the release has to wait for the second Tick; the touch made from the
            // mouse is gone by the third.
            InputQueue.SetButton(MouseButton.Left, true);
            InputQueue.SetButton(MouseButton.Left, false);
            Tick();
            Assert.True(Mouse.WentDown(MouseButton.Left));
            Assert.Equal(new(0, new(5, 7), default, TouchPhase.Began), Assert.Single(Touches.All));
            Tick();
            Assert.True(Mouse.WentUp(MouseButton.Left));
            Assert.Equal(TouchPhase.Ended, Assert.Single(Touches.All).Phase);
            Tick();
            Assert.Empty(Touches.All);
        });

    [Fact]
    public void A_sleep_is_a_pause_as_long_as_itself_and_a_stall_is_none() =>
        Run(() =>
        {
            var witness = new SceneObject("Witness").Add(new PauseWitness());
            witness.SceneObject.Spawn();
            Pass(5);
            // A gap of 50 seconds in one frame counts as a stall, so the witness hears nothing.
            Clock.Advance(TimeSpan.FromSeconds(50));
            Tick();
            Assert.Empty(witness.Heard);

            var before = Time.Real;
            Clock.Advance(TimeSpan.FromHours(8));
            Tick();
            // Both calls come within one Tick: the pause bears the time before the gap, the return
            // the time after it. Time.Real therefore moves on by 28,800 seconds between them,
            // while the frame's own delta stays below 1.
            Assert.Equal([(true, before), (false, Time.Real)], witness.Heard);
            Assert.Equal(8 * 3600, Time.Real - before, 0.1);
            Assert.True(Time.UnscaledDelta < 1);
        });

    [Theory]
    [InlineData("http://host/200", 200, false), InlineData("http://host/503", 503, true)]
    [InlineData("http://host/silent", 0, true), InlineData("file:///etc/passwd", 0, true)]
    public void A_web_call_ends_with_an_answer_or_an_error(string url, int status, bool failed) =>
        Run(
            () =>
            {
                var call = WebCall.Get(url);
                call.TimeLimit = 2;
                Assert.False(call.Send().IsDone);
                // Just past the limit of 2 seconds, so the silent host has run into it.
                Pass(2.1);
                Assert.True(call.IsDone);
                Assert.Equal(status, call.StatusCode);
                Assert.Equal(failed, call.Error != null);
                // A 503 is an error but not a network error: its status, body and headers stay
                // readable. Only calls with status 0 count as network errors.
                Assert.Equal(status == 0, call.IsNetworkError);
                Assert.Equal(status == 0 ? "" : "body", call.Text);
                Assert.Equal(status != 0, call.ResponseHeaders.ContainsKey("content-TYPE"));
            },
            new StatusByPath()
        );

    sealed class PauseWitness : Component
    {
        public List<(bool Paused, float At)> Heard { get; } = [];

        protected override void OnPauseChanged(bool paused) => Heard.Add((paused, Time.Real));
    }

    sealed class StatusByPath : HttpMessageHandler
    {
        /// <summary>
        /// "/503" is answered at once with that status, and StringContent brings the content type
        /// header. "/silent" is no number and gets a task that never ends and ignores the cancel
        /// token, so the caller has to give up by itself.
        /// </summary>
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
            int.TryParse(request.RequestUri!.AbsolutePath[1..], out var status)
                ? Task.FromResult(
                    new HttpResponseMessage((HttpStatusCode)status) { Content = new StringContent("body") }
                )
                : new TaskCompletionSource<HttpResponseMessage>().Task;
    }
}
