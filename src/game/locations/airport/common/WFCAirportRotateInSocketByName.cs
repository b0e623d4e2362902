namespace Wrenfold.Custom.Airport;

/// <summary>Lets the socket beside it take only things with certain words in their names, each turned in its own way.</summary>
public sealed class WFCAirportRotateInSocketByName : WFBehaviour
{
    public List<string> namesList = [];

    /// <summary>The angle for each word. Without one a thing stays upright.</summary>
    public List<float> rotateList = [];

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        SocketFilter.Refuse(this, socket, thing => Find(thing) < 0);
        SocketPose.In(this, socket, thing => Find(thing) is var i && i >= 0 && i < rotateList.Count ? new(Angle: rotateList[i]) : null);
    }

    /// <summary>The last word counts, so that "cupcake" may follow "cup".</summary>
    int Find(WFDraggableObject thing) => namesList.FindLastIndex(thing.Name.Contains);
}
