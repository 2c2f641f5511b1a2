namespace Lanting;

/// <summary>Smoke over a house, as long as the house can be seen.</summary>
public sealed class ChimneySmoke(SpriteRenderer house) : Component
{
    ParticleSystem? _smoke;

    public Vector2 Place { get; set; }

    protected override void OnUpdate()
    {
        if (_smoke == null)
        {
            SceneObject top = new("Smoke", Place);
            _smoke = top.Add(new ParticleSystem(TownPictures.ChimneySmoke) { PlayOnStart = true, SortingLayer = SortingLayer.Effects });
            top.SetParent(Owner);
        }
        _smoke.Enabled = house.Enabled;
        _smoke.Transform.LocalPosition = new Vector3(Place, 0);
    }
}
