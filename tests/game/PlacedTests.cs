using System.Text.RegularExpressions;

namespace Wrenfold.Tests;

/// <summary>A component that nothing in content places can be as good as it likes: no child will ever meet it.</summary>
public sealed partial class PlacedTests
{
    /// <summary>What only a phone or a developer meets, and small tools that no room needs yet. Nothing is added here; whoever places one takes it out.</summary>
    const string Unplaced = """
        AssetContentManager AudioControllerAllocation CustomScript
        DraggableDistanceFromPointer Engine2018ComponentsFixer EngineAnalytics_Zibbet_Click_Event EngineAnalytics_Zibbet_Rooms_Event
        EventProcessor FrameworkAndroidPluginInterface GetExceptions LoadSceneOnBackButton LoadServicesData LongPressButton
        MainUIBackButtonBehaviour Notification NotificationPopup PermissionHandler
        ResourcesContainerTarget RuntimeSprite ScrollController ScrollRectEnsureVisible TransformSaver
        TranslationException TranslationExceptionRichText TranslationExeptionRichTextUI UILoading UIPopUpPermission
        UIScreen UserInterfaceTranslatorStateMachine
        UserInterfaceTranslatorWorldText WFButtonListPopupCloser WFCDebugLogDisplayer WFCMainMenuChanger WFCameraEffects
        WFCHomeCommonSocket WFEIgnoreSave WFEMannequin WFEPolygonParent WFEShoesPositionHandler
        WFHoverDetect WFInventory WFJoystick WFObjectsSocket WFOffset
        """;

    [GeneratedRegex(@"Add<(\w+)>|typeof\((\w+)\)")]
    private static partial Regex MadeByCode { get; }

    [GeneratedRegex("\"(\\w+)\"")]
    private static partial Regex NamedByContent { get; }

    [Fact]
    public void EveryComponentHasAPlaceInContentOrIsMadeByOneThatHas()
    {
        var placed = Names("content", "*.jsonc", NamedByContent).Concat(Names("src", "*.cs", MadeByCode)).ToHashSet();
        var all = ClassTable.All.Where(info => info.Type.IsAssignableTo(typeof(Component)) && info.Type.Assembly == typeof(WFBehaviour).Assembly).ToList();
        // What others build on is met in them.
        var bases = all.Where(info => placed.Contains(info.Name)).SelectMany(info => Above(info.Type)).ToHashSet();
        var missing = all.Where(info => info.Make != null && !placed.Contains(info.Name) && !bases.Contains(info.Type)).Select(info => info.Name).ToHashSet();
        var known = Unplaced.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        Assert.True(!missing.Except(known).Any(), $"Give these a place in content: {string.Join(' ', missing.Except(known))}");
        Assert.True(!known.Except(missing).Any(), $"These have a place now, so take them from the list: {string.Join(' ', known.Except(missing))}");
    }

    static IEnumerable<Type> Above(Type type)
    {
        for (var above = type.BaseType; above != null; above = above.BaseType) yield return above;
    }

    static IEnumerable<string> Names(string folder, string files, Regex names) =>
        Directory.EnumerateFiles(Path.Combine(Root(), folder), files, SearchOption.AllDirectories)
            .SelectMany(file => names.Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value + match.Groups[2].Value);

    static string Root()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Wrenfold.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
