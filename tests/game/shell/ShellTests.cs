namespace Wrenfold.Tests;

public sealed class ShellTests
{
    [Fact]
    public void TheSumHasOneRightAnswerAndOnlyThatGoesOn()
    {
        using var location = new Location();
        var canvas = new SceneObject("Board");
        canvas.Add<Canvas>();
        var board = canvas.Add<UIMathBoard>();
        board.txtQuestion = new SceneObject("question", canvas).Add<LabelElement>();
        board.txtTryAgain = new SceneObject("hint", canvas).Add<LabelElement>();
        for (var i = 0; i < 3; i++)
        {
            var button = new SceneObject($"{i}", canvas).Add<UITextButton>();
            button.uniqueID = $"answer{i}";
            button.txt = button.Object.Add<LabelElement>();
            board.txtBtnAnswers.Add(button);
        }
        location.stage.Frames(2);
        for (var round = 0; round < 100; round++)
        {
            var opened = false;
            board.Show(() => opened = true);
            var numbers = board.txtBtnAnswers.ConvertAll(static button => int.Parse(button.txt!.Text));
            var right = board.txtBtnAnswers.FindIndex(static button => button.isCorrect);
            var parts = board.txtQuestion.Text.Replace(" = ?", "").Split('+').Select(int.Parse).ToList();
            Assert.Equal(3, numbers.Distinct().Count());
            Assert.Equal(parts.Sum(), numbers[right]);
            Assert.NotEqual(parts[0], parts[1]);
            if (round > 0) continue;

            board.txtBtnAnswers[(right + 1) % 3].Clicked(default);
            location.stage.Wait(0.3f);
            Assert.True(!opened && board.txtTryAgain.Enabled);
            var answer = board.txtBtnAnswers.Find(static button => button.isCorrect)!;
            answer.Clicked(default);
            answer.Clicked(default);
            location.stage.Wait(0.3f);
            Assert.True(opened && !canvas.Active);
        }
    }
}
