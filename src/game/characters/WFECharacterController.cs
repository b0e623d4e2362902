namespace Wrenfold;

/// <summary>Marks its object as a person.</summary>
public sealed class WFECharacterController : WFInteractive
{
    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharSitArea)) socket.SortCharacters();
    }
}
