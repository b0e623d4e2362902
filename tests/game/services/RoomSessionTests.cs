using Wrenfold.Analytics;

namespace Wrenfold.Tests;

public sealed class RoomSessionTests : IDisposable
{
    readonly Location location = new();

    public void Dispose() => location.Dispose();

    [Fact]
    public void AStayIsToldWhenTheRoomIsLeftAlsoForTheStartRoom()
    {
        var told = new List<string>();
        AnalyticEventPipe.MainPipe = new() { OnInvokedCustomEvent = (name, values) => told.Add($"{name} {values[0].stringValue}") };
        new SceneObject("sessions").Add<AnalyticsRoomSessionHandler>();
        foreach (var room in new[] { "First", "Second", "MainMenu", "First", "Second" })
        {
            location.cameras.GoToRoom(room, 0.5f, 0);
            location.stage.Frames(2);
        }
        Assert.Equal(["room_session_first 0_0", "room_session_second 0_0", "room_session_first 0_0"], told);
    }

    [Theory]
    [InlineData(0, "0_0")]
    [InlineData(130, "2_10")]
    [InlineData(3600, "60_0")]
    public void AStayIsWrittenInMinutesAndSeconds(int seconds, string expected) => Assert.Equal(expected, AnalyticsRoomSessionHandler.FormatTimer(seconds));
}
