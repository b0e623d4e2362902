namespace Wrenfold.Custom;

/// <summary>A hook that takes rackets of any size, but of other things only what is smaller than itself.</summary>
public sealed class WFCSchoolRacketsGoBack : WFBehaviour
{
    /// <summary>Is in the name of a racket, in small letters.</summary>
    public string draggableEnters = "";

    protected override void Started()
    {
        SocketFilter.TakeAnySize(this, Object.First<WFSocket>()!, thing => thing.Name.Contains(draggableEnters, StringComparison.OrdinalIgnoreCase));
    }
}
