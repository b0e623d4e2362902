using Wrenfold.Custom.Home;

namespace Wrenfold.Custom.Street;

/// <summary>A fridge with two shelves, and one place on its door for all magnets.</summary>
public sealed class WFCStreetFridgeMagnets : WFCHomeFridgeMagnets
{
    public SceneObject? fridgeSocket1, fridgeSocket2, socket;

    protected override void Created()
    {
        fridgeSockets = [fridgeSocket1!, fridgeSocket2!];
        magnetSocket = [socket!];
    }
}
