namespace Wrenfold.Tests;

public sealed class ShellTests
{
    static UIMathBoard Board()
    {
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
        return board;
    }

    [Fact]
    public void TheSumHasOneRightAnswer()
    {
        using var location = new Location();
        var board = Board();
        location.stage.Frames(2);
        for (var round = 0; round < 100; round++)
        {
            board.Show(static () => { });
            var numbers = board.txtBtnAnswers.ConvertAll(static button => int.Parse(button.txt!.Text));
            var parts = board.txtQuestion!.Text.Replace(" = ?", "").Split('+').Select(int.Parse).ToList();
            Assert.Equal(3, numbers.Distinct().Count());
            Assert.Equal(parts.Sum(), numbers[board.txtBtnAnswers.FindIndex(static button => button.isCorrect)]);
            Assert.NotEqual(parts[0], parts[1]);
        }
    }

    [Fact]
    public void OnlyTheRightAnswerGoesOnAndOnce()
    {
        using var location = new Location();
        var (board, opened) = (Board(), 0);
        location.stage.Frames(2);
        board.Show(() => opened++);
        board.txtBtnAnswers.Find(static button => !button.isCorrect)!.Clicked(default);
        location.stage.Wait(0.3f);
        Assert.Equal((0, true), (opened, board.txtTryAgain!.Enabled));
        var answer = board.txtBtnAnswers.Find(static button => button.isCorrect)!;
        answer.Clicked(default);
        answer.Clicked(default);
        location.stage.Wait(0.3f);
        Assert.Equal((1, false), (opened, board.Object.Active));
    }

    static UICanvasMainScene Messages()
    {
        Resources.Open();
        Resources.ByNumber(0);
        return Resources.Get<Template>("shell/messages")!.Copy().First<UICanvasMainScene>()!;
    }

    [Fact]
    public void MessagesComeUpAndGoWhenTheAppIsLeft()
    {
        using var location = new Location();
        var device = new TestDevice { FreeStorageMb = 100 };
        Device.Facts = device;
        var older = Messages().Object;
        var messages = Messages();
        location.stage.Frames(2);
        Assert.True(older.IsRemoved);

        string Shown() => string.Join(" ", messages.Object.AllBelow<ICanHide>().Cast<Component>().Select(static part => part.Name));
        Assert.Equal("", Shown());
        foreach (var type in Enum.GetValues<UIPopup.Type>()) messages.ShowPopup(type);
        Assert.Equal(5, Shown().Split(' ').Length);
        var opened = false;
        messages.screenParentalControl!.Show(() => opened = true);
        World.Pause(true);
        World.Pause(false);
        Assert.Equal("", Shown());
        messages.screenParentalControl.Object.Active = true;
        location.stage.Frames(1);
        messages.screenParentalControl.txtBtnAnswers.Find(static button => button.isCorrect)!.Clicked(default);
        location.stage.Wait(0.3f);
        Assert.False(opened);

        World.Focus(true);
        location.stage.Frames(2);
        Assert.Equal("", Shown());
        device.FreeStorageMb = 99;
        World.Focus(true);
        location.stage.Frames(2);
        Assert.Equal("no-space", Shown());
        messages.popUpNoSpace!.btnOk!.Clicked(default);
        location.stage.Wait(0.3f);
        Assert.True(device.HasQuit);
    }

    [Fact]
    public void TheBackKeyAnswersTheMessageInFrontAndLeavesTheRoomAlone()
    {
        using var location = new Location();
        var rooms = 0;
        BackButtonHandler.Handler.AddHandler(new OnBack(() => rooms++), 0);
        var messages = Messages();
        location.stage.Frames(2);
        messages.ConnectionError();
        messages.screenParentalControl!.Show(static () => { });
        for (var open = 1; open >= 0; open--)
        {
            Press();
            Assert.Equal((open == 1, false, 0), (messages.popUpMessage!.Active, messages.screenParentalControl.Object.Active, rooms));
        }
        var noMap = Resources.Get<Template>("shell/no-map")!.Copy().First<UIPopupGPS>()!;
        location.stage.Frames(2);
        noMap.Show();
        Press();
        Assert.Equal((Vector3.Zero, 0), (noMap.panel!.Transform.LocalScale, rooms));
        Press();
        Assert.Equal(1, rooms);

        void Press()
        {
            location.stage.Press(Key.Back);
            location.stage.Wait(0.5f);
        }
    }

    [Fact]
    public void EachNoteForParentsSlidesInAndOutAgain()
    {
        using var location = new Location();
        Messages();
        location.stage.Frames(2);
        var (notes, banner, words) = (Notification.Instance!.values, NotificationPopup.Instance!, NotificationPopup.Instance!.Object.FirstBelow<UserInterfaceTranslator>()!);
        notes.AddRange(["not-saved", "no-internet"]);
        foreach (var note in notes.ToArray())
        {
            location.stage.Wait(2);
            Assert.Equal((true, note), (banner.isVisible, words.Key));
            location.stage.Wait(6.8f);
        }
        Assert.False(banner.isVisible);
        Assert.Empty(notes);
    }

    [Fact]
    public void AWheelThatIsShownTwiceTurnsNoFaster()
    {
        using var location = new Location();
        var (once, twice) = (new SceneObject("once").Add<UILoading>(), new SceneObject("twice").Add<UILoading>());
        once.Show();
        twice.Show();
        twice.Show();
        location.stage.Frames(5);
        // The second showing may begin with a step of its own.
        var (slow, quick) = (once.Transform.LocalAngles.Z, twice.Transform.LocalAngles.Z);
        location.stage.Frames(5);
        Assert.True(once.Transform.LocalAngles.Z > slow);
        Assert.Equal(once.Transform.LocalAngles.Z - slow, twice.Transform.LocalAngles.Z - quick, 0.01f);
    }

    [Fact]
    public void EachQuestionToTheSystemHasItsOwnAnswer()
    {
        using var location = new Location();
        var asked = new Dictionary<string, TaskCompletionSource<PermissionAnswer>>();
        Device.Apps = new AskedApps(asked);
        var heard = new List<string>();

        void Ask(FrameworkAndroidPluginInterface.AndroidPermission permission, Action? then = null) => FrameworkAndroidPluginInterface.RequestPermission(permission, () =>
        {
            heard.Add($"{permission}");
            then?.Invoke();
        }, () => heard.Add($"no {permission}"), null);

        void Answer(string permission, PermissionAnswer answer)
        {
            asked["android.permission." + permission].SetResult(answer);
            location.stage.Frames(1);
        }

        Ask(FrameworkAndroidPluginInterface.AndroidPermission.CAMERA, () => Ask(FrameworkAndroidPluginInterface.AndroidPermission.RECORD_AUDIO));
        Answer("CAMERA", PermissionAnswer.Allowed);
        Answer("RECORD_AUDIO", PermissionAnswer.Denied);
        Assert.Equal(["CAMERA", "no RECORD_AUDIO"], heard);

        heard.Clear();
        Ask(FrameworkAndroidPluginInterface.AndroidPermission.SEND_SMS);
        Ask(FrameworkAndroidPluginInterface.AndroidPermission.USE_SIP);
        Answer("SEND_SMS", PermissionAnswer.Allowed);
        Assert.Empty(heard);
        Answer("USE_SIP", PermissionAnswer.Denied);
        Assert.Equal(["no USE_SIP"], heard);
    }

    sealed class AskedApps(Dictionary<string, TaskCompletionSource<PermissionAnswer>> asked) : IApps
    {
        public IReadOnlyList<string> Installed => [];
        public bool Launch(string identifier) => false;
        public bool OpenStorePage(string identifier) => false;
        public bool OpenSettings() => false;
        public bool IsAllowed(string permission) => false;
        public Task<PermissionAnswer> Ask(string permission) => (asked[permission] = new()).Task;
    }

    [Theory]
    [InlineData(NumberRange.ComparisonMethod.EQ, "2345")]
    [InlineData(NumberRange.ComparisonMethod.EQ_MIN_ONLY, "234")]
    [InlineData(NumberRange.ComparisonMethod.EQ_MAX_ONLY, "345")]
    [InlineData(NumberRange.ComparisonMethod.EQ_NONE, "34")]
    public void ARangeHasTheBoundsThatAreAskedFor(NumberRange.ComparisonMethod method, string within)
    {
        var range = new NumberRange(2, 5);
        Assert.Equal(within, string.Concat(Enumerable.Range(0, 9).Where(number => range.verify(number, method))));
        Assert.Equal([2, 3, 4, 5], new NumberRange(5, 2).getArray());
    }
}
