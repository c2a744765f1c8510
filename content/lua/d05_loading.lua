-- The screen that covers the loading of a stage.

Class("UILoadLevelLua", View)

function UILoadLevelLua:OnShow(ui, mode)
  local row = mode and Conf.SceneLoadLevelConf:GetLoadLevelBaseConfBySceneIdx(mode.SceneIdx)
  if row then
    UIUtils.SetTexture(self.picture, row.bgPath)
    self.txtName.Text = row.name
    self.txtPart.Text = row.signature
    self.txtText.Text = row.content
  end
  self.txtTip.Text = Conf.SceneLoadLevelConf:GetRandomMsg()
end
