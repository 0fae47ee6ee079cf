namespace Orbolo;

partial class BubbleRecyclerView
{
    /// <summary>A picture of the machine. Its own light and the dimming of the whole machine make its colour together.</summary>
    internal sealed class Layer(SpriteView renderer)
    {
        const float Same = 1e-10f;

        Vector4 written = new(-1);

        public SpriteView Renderer => renderer;
        public Transform Place => renderer.transform;
        public float Alpha { get; set; } = 1;
        public float Brightness { get; set; } = 1;

        /// <summary>Copies of its own, for what is cut.</summary>
        public Material? Normal { get; set; }
        public Material? Gray { get; set; }

        public bool IsShown => renderer.gameObject.ActiveSelf;

        public void Show(bool isShown, float alpha = 1)
        {
            if (isShown)
                Alpha = alpha;
            if (IsShown != isShown)
                renderer.gameObject.SetActive(isShown);
        }

        public void Apply(float dim)
        {
            var color = new Vector4(Brightness, Brightness, Brightness, Alpha * dim);
            if (Vector4.DistanceSquared(color, written) < Same)
                return;
            written = color;
            renderer.Color = color;
        }
    }
}
