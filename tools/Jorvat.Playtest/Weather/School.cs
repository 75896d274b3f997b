using System.Text.Json.Nodes;
using Jorvat.Game.Onboarding;
using Jorvat.Server.Players;

namespace Jorvat.Playtest.Weather;

/// <summary>Sends newcomers, once they have had the training, to one or another of their later lessons.</summary>
sealed class School(Testbed bed, Random random)
{
    readonly List<Traveller> pupils = [];

    public void Admit(Traveller player) => pupils.Add(player);

    /// <summary>The weather is to come between them and each lesson, and few would get to the later ones.</summary>
    public void Open()
    {
        foreach (var player in pupils.Where(player => player.ShownId > 0))
        {
            var id = player.ShownId;
            var lesson = random.Next((int)Tutorials.enterName, (int)Tutorials.buyVehicle + 1);
            player.Leave(inOrder: true);
            bed.Backend.Edit(id, state => GoTo(lesson, state));
            player.Note($"is sent to lesson {lesson}");
            player.Return();
        }
    }

    static void GoTo(int lesson, PlayerState player)
    {
        player.ClientData["CompletedTutorials"] = new JsonObject(
            Enum.GetValues<Tutorials>().Select(step => KeyValuePair.Create($"{step}", (JsonNode?)((int)step < lesson)))
        );
        if (lesson == (int)Tutorials.enterName)
            player.NickEntered = player.NickRejected = false;
    }
}
