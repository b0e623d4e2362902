using CrossPromo;

namespace Wrenfold.Bench;

/// <summary>The title page with all that it shows of other places.</summary>
static class BusyTitle
{
    internal static void Run()
    {
        using var device = new NoDriver();
        Home.Open("MainMenu");
        var systems = CrossPromoSystem.Instance;
        while (systems.VerticalBannerSystem.Screen?.ShownGames.Count is not > 0 || systems.CornerBannerSystem.Screen?.ShownGames.Count is not > 0 || systems.HorizontalBannerSystem!.Screen?.ShownGames.Count is not > 0)
        {
            World.Step();
            Thread.Sleep(1);
        }
        // The column opens, and each banner has its first picture.
        Measure.Frames(100, static () => Thread.Sleep(5));
        Table.Frame("title", Measure.Frames(600), "with its pictures of other places");
        World.End();
    }
}
