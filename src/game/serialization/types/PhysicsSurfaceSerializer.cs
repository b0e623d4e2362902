namespace Wrenfold.Core;

/// <summary>Writes a surface by its values, where nothing can be referred to.</summary>
public sealed class PhysicsSurfaceSerializer : CustomClassSerializer<PhysicsSurface>
{
    protected override void LocalInit(ClassMemberAdder<PhysicsSurface> members)
    {
        members.AddField(1, surface => surface.Bounciness, (surface, value) => surface.Bounciness = value);
        members.AddField(2, surface => surface.Friction, (surface, value) => surface.Friction = value);
        members.AddField(3, surface => surface.Name, (surface, value) => surface.Name = value ?? "");
    }
}
