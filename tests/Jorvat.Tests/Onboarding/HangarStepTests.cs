using Jorvat.Playtest;

namespace Jorvat.Tests.Onboarding;

public class HangarStepTests
{
    const int ExperienceOfLevelThree = 1000;

    [Theory]
    [InlineData(Tutorials.buyCamouflage, 0, 0, Newcomer.Free)]
    [InlineData(Tutorials.buyCamouflage, 5000, 0, "btnPattern")]
    [InlineData(Tutorials.buyVehicle, 100, ExperienceOfLevelThree, Newcomer.Free)]
    [InlineData(Tutorials.buyVehicle, 50_000, 0, Newcomer.Free)]
    [InlineData(Tutorials.buyVehicle, 50_000, ExperienceOfLevelThree, "btnShopWindow")]
    public void The_tutor_sends_nobody_for_what_he_cannot_have(Tutorials due, int silver, int experience, string cue)
    {
        using var bed = Rookie.Bed();
        var player = bed.EnlistAt(due, state => (state.Silver, state.Experience) = (silver, experience));
        Assert.Equal(cue, player.Play("until page MainMenu wait 2").Get(() => Newcomer.Cue));
    }

    [Fact]
    public void Buying_the_second_vehicle_ends_the_tutorials()
    {
        using var bed = Rookie.Bed();
        var player = bed.EnlistAt(
            Tutorials.buyVehicle,
            state => (state.Silver, state.Experience) = (50_000, ExperienceOfLevelThree)
        );
        player.Play("follow btnToBattle");
        Assert.Equal("btnShopWindow btnVehicle_2 btnBuy btnBack", player.TakeTrail());
        Assert.Null(bed.FirstOpenTutorial());

        player.Restart().Play("follow Free");
        Assert.True(player.Get(() => TutorialsController.Instance == null));
    }

    [Fact]
    public void A_locked_camouflage_in_view_moves_the_arrow_to_one_that_can_be_rented()
    {
        using var bed = Rookie.Bed();
        var player = bed.EnlistAt(Tutorials.buyCamouflage).Play("follow btnRent");
        string locked = player.Get(() =>
            $"btnBodykit_{PatternPool.Instance!.Items.First(item => item.LockCondition).id}"
        );
        player.Play($"scroll {locked} wait 1 click {locked} wait 1");
        Assert.Equal("btnBodykit_1", player.Get(() => Newcomer.Cue));
    }

    [Fact]
    public void The_nickname_page_takes_fourteen_characters_after_putting_it_off_has_failed()
    {
        using var bed = Rookie.Bed();
        var player = bed.EnlistAt(Tutorials.enterName);
        player.Web.LosesRequest = path => path.Contains("rejectNickName");
        player.Play("until page MainMenu wait 20").Do(() => GUIPager.SetActivePage(EnterNickName.PageName));
        player.Play("until shown tutorialMessage_0 click fieldNickname type Abcdefghijklmnopq click btnNicknameSubmit");
        player.Play("follow btnToBattle");
        Assert.Equal("Abcdefghijklmn", bed.Backend.Read(1).NickName);
        Assert.Equal(Tutorials.goToBattle, bed.FirstOpenTutorial());
    }
}
