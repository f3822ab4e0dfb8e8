using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Like <see cref="AsyncTextureAdapter"/>, with a second image to load if the first one fails.</summary>
public class AsyncEtc1TextureAdapter() : AdaptorFactory<AsyncEtc1Texture, AsyncEtc1TextureAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : AsyncEtc1Texture, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        private ForwardedMember
            mAssetGetter = new("AssetGetter"),
            mAssetSetter = new("AssetSetter"),
            mAssetNullSetter = new("AssetNullSetter"),
            mGetRequest = new("GetRequest");

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        public override EngineObject? AssetGetter(TextureWidget? widget) =>
            mAssetGetter.Ask(instance, widget, out EngineObject? asset) ? asset : base.AssetGetter(widget);

        public override void AssetSetter(TextureWidget? widget, EngineObject? asset)
        {
            if (!mAssetSetter.Call(instance, widget, asset)) base.AssetSetter(widget, asset);
        }

        public override void AssetNullSetter(TextureWidget? widget)
        {
            if (!mAssetNullSetter.Call(instance, widget)) base.AssetNullSetter(widget);
        }

        public override IAsyncResourceRequest? GetRequest(string path) =>
            mGetRequest.Ask(instance, path, out IAsyncResourceRequest? request) ? request : base.GetRequest(path);
    }
}
