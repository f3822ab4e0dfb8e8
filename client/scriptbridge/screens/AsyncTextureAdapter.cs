using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that load an image in the background.</summary>
public class AsyncTextureAdapter() : AdaptorFactory<AsyncTexture, AsyncTextureAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : AsyncTexture, ScriptAdaptorInstance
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
