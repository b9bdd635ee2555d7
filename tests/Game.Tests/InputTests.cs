namespace Vorn.Tiel;

/// <summary>The beginning of what <c>--inputs</c> does for longer.</summary>
public sealed class InputTests : Tour
{
    private const int Inputs = 50;

    [Fact]
    public void Whatever_a_blind_hand_does_on_the_main_screen_the_game_goes_on()
    {
        using var trial = new InputTrial(Stage, Frame);
        Assert.Empty(trial.Play(TrialAccount.All[1], Inputs, seed: 1));
    }
}
