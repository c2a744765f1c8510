-- For developers: fills the widgets that the game has no use for. Open it in the lobby with Show("UICabinet").

Class("UICabinetLua", View)

local Trigger, TriggerLevel = 511, 2

function UICabinetLua:OnShow(fps)
  self.item:ShowItem(Func.ItemPackage:FindByIdx(Id.ITEM_COIN))
  self.rewards:ShowPve(Conf.SceneConfMgr:GetSceneConf(Id.SCENE_MARKET))
  self.tickets:ShowTicketStatus(Conf.SceneConfMgr:GetSceneConf(Id.SCENE_HEART))
  self.file:ShowFile("settings.json")
  self.face.Texture = FaceTextureMgr.Instance:GetFacePicForPlayer(Figure().mPlayer)
  self.still:CreateMiniScene("Still")
  self.sparks:Init(1)

  local attr = GameAttr.CreateTempAttr(enum.AttrType.ATTR_USTATE_TRIGGER, TriggerLevel)
  attr.src.idx = Trigger
  self.trigger:ShowAttr(attr)

  local clay, glaze = Item.CreateTempItem(Id.ITEM_CLAY, 1), Item.CreateTempItem(Id.ITEM_GLAZE, 2)
  clay.sort, glaze.sort = 1, 2
  self.sorted:ShowItemListSort{clay, glaze}
end

function UICabinetLua:OnClickCoin()
  self.flight:SpawnPic()
end

function UICabinetLua:OnClickGather()
  self.sparks:EmitParticle(0)
  self.node:DelayCall(0.8, "Gather", nil)
end

function UICabinetLua:Gather()
  self.sparks:OpenAttract()
end

function UICabinetLua:OnClickFile(row)
  Cheer(row.sFile)
end

function UICabinetLua:OnClickCard(card)
  Cheer("The card was told")
end

function UICabinetLua:OnClickTickets()
  self.tickets:CheckAndTryEnterScene()
end
