using Wrenfold.Custom.Hospital;

namespace Wrenfold.Tests;

public sealed class LobbyTests() : InPlace("hospital")
{
    void Press(string button, float wait = 1.5f) => finger.Tap(The<WFClickableObject>(button)).Rest(wait);

    [Fact]
    public void TheVendingMachineAlwaysHasMoreOfWhatWasChosen()
    {
        Open("Lobby", 0.6f);
        Press("vending/button-up");
        for (var bought = 1; bought <= 5; bought++)
        {
            // The second one still falls when the game is closed.
            Press("vending/button-buy", bought == 2 ? 0.1f : 1.5f);
            if (bought == 2) Open("Lobby", 0.6f);
            var tray = The<WFSocket>("vending/tray");
            Assert.Equal("cookie", tray.FirstChild?.Name.Split(' ')[0]);
            Assert.Equal(1, tray.Count);
            Carry(tray.FirstChild!, new(At("vending").X - 3 + bought, 0.6f));
            Assert.Equal(0, tray.Count);
        }
    }
}
