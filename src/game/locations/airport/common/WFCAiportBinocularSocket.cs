namespace Wrenfold.Custom.Airport;

/// <summary>A hook for binoculars alone, which hang there a little aslant and look the other way.</summary>
public sealed class WFCAiportBinocularSocket : WFResponse
{
    const float Slant = 12;

    static readonly NameWords words = new(["binocular"], ignoreCase: true);

    protected override void Started()
    {
        if (GetObject<WFSocket>() is not { } socket) return;
        SocketFilter.Refuse(this, socket, static thing => !words.FindIn(thing.Name));
        SocketPose.In(this, socket, static thing => new(Angle: Slant, Scale: new(-1, thing.Scale.Y)));
    }
}
